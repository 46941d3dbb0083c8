using Varrow;

namespace GameFrameworkV1;

public interface IAssetContent
{
    /// <summary>The domain finds the content by it, and its save record bears it.</summary>
    string GlobalContentId { get; }
}

public interface IAssetContentSaving
{
    bool HasPersistentData { get; }
    void Save(PersistentData data);
    void Load(PersistentData data);
}

public interface IAssetContentLegacy
{
    /// <summary>What older saves call the content.</summary>
    string LegacyContentId { get; }
}

public interface IAssetContentWithLifecycleDependency
{
    /// <summary>Whether it begins all the same if those it waits for wait for it.</summary>
    bool CanBeginBefore => false;

    /// <summary>The contents that take every step before this one.</summary>
    IEnumerable<IAssetContent> GetDependencies();
}

/// <summary>All contents of these classes take every step before those of this class.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class BeginsAfterAttribute(params Type[] types) : Attribute
{
    public IReadOnlyList<Type> Types { get; } = types;
}
