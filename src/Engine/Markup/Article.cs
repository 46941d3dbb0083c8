namespace Engine;

/// <summary>Names of classes with "a" or "an".</summary>
internal static class Article
{
    public static string For(Type type)
    {
        string name = type == typeof(EngineObject) ? "object" : type.Name.Split('`')[0];
        if (type.IsInterface && name is ['I', >= 'A' and <= 'Z', ..]) name = name[1..];
        return ("AEIO".Contains(char.ToUpperInvariant(name[0])) ? "an " : "a ") + name;
    }
}
