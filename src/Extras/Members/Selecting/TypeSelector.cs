namespace Varrow;

/// <summary>A type that an author chose.</summary>
public sealed class TypeSelector
{
    /// <summary>The full name of the type.</summary>
    public string name = "";

    /// <summary>Null if there is none of that name.</summary>
    public Type? Type => KZRA.Core.TypeUtils.GetType(name);
}

/// <summary>Says which types fit.</summary>
/// <param name="parent">They derive from it.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TypeSelectorAttribute(Type parent) : Attribute
{
    public readonly Type parent = parent;
}
