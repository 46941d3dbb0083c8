namespace Varrow;

/// <summary>Says which types fit.</summary>
/// <param name="parent">They derive from it.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TypeSelectorAttribute(Type parent) : Attribute
{
    public readonly Type parent = parent;
}
