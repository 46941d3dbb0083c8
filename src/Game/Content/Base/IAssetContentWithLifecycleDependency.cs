namespace GameFrameworkV1;

public interface IAssetContentWithLifecycleDependency
{
    /// <summary>Whether it begins all the same if those it waits for wait for it.</summary>
    bool CanBeginBefore => false;

    /// <summary>Those that take every step before this one.</summary>
    IEnumerable<IAssetContent> GetDependencies();
}

/// <summary>All contents of these classes take every step before those of this class.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class BeginsAfterAttribute(params Type[] types) : Attribute
{
    public IReadOnlyList<Type> Types { get; } = types;
}
