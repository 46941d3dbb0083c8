namespace Engine;

/// <summary>Names of classes with "a" or "an".</summary>
internal static class Article
{
    public static string For(Type type)
    {
        string name = type == typeof(EngineObject) ? "object" : type.IsInterface && type.Name is ['I', >= 'A' and <= 'Z', ..] ? type.Name[1..] : type.Name;
        return ("AEIO".Contains(char.ToUpperInvariant(name[0])) ? "an " : "a ") + name;
    }
}
