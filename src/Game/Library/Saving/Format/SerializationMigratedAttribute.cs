namespace Brackwen;

/// <summary>Names a type as older saves do, so that they can still be read.</summary>
/// <param name="version">The lowest is tried first.</param>
/// <param name="oldClassFullName">With the namespace; a plus sign before a nested type.</param>
/// <param name="oldClassAssembly">Only if it matters where the old type came from.</param>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Enum, AllowMultiple = true, Inherited = false)]
public sealed class SerializationMigratedAttribute(int version, string oldClassFullName, string? oldClassAssembly = null) : Attribute
{
    public readonly int version = version;
    public readonly string oldClassFullName = oldClassFullName;
    public readonly string? oldClassAssembly = oldClassAssembly;
}
