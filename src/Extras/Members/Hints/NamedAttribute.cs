/// <summary>The name that settings have for it.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field)]
public class NamedAttribute(string name) : Attribute
{
    public readonly string name = name;
}

public sealed class CFKeyAttribute(string name) : NamedAttribute(name);

public sealed class ConfigurableAttribute(string name) : NamedAttribute(name);
