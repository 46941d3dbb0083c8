namespace Varrow;

/// <summary>Lets authors choose a property.</summary>
/// <param name="name">What they know it by, if not by its own name.</param>
[AttributeUsage(AttributeTargets.Property)]
public sealed class PropertyIdentifierAttribute(string? name = null) : Attribute
{
    public readonly string? name = name;
}
