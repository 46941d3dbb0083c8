namespace Engine;

/// <summary>What a file has to hold, in words: "a number", "an Icon".</summary>
internal static class Article
{
    public static string For(Type type)
    {
        if (type == typeof(bool)) return "true or false";
        if (type == typeof(string)) return "a text";
        if (type.IsPrimitive) return "a number";
        string name = type == typeof(EngineObject) ? "object" : type.Name.Split('`')[0];
        if (type.IsInterface && name is ['I', >= 'A' and <= 'Z', ..]) name = name[1..];
        return ("AEIO".Contains(char.ToUpperInvariant(name[0])) ? "an " : "a ") + name;
    }
}
