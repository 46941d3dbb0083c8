namespace Engine;

/// <summary>Finds classes by the names that content files use: short ones, as long as only one class of that name fits.</summary>
internal static class ClassNames
{
    /// <summary>All classes by their short names.</summary>
    [Knowledge] private static readonly Dictionary<string, List<Type>> ByName = [];
    [Knowledge] private static readonly Dictionary<(string, Type), Type?> Found = [];
    private static int _known;

    /// <summary>The class of that name that can be made and fits; null if there is none, or more than one.</summary>
    public static Type? Find(string name, Type expected)
    {
        Refresh();
        if (!Found.TryGetValue((name, expected), out Type? found))
            Found[(name, expected)] = found = All(name, expected) is [var only] ? only : null;
        return found;
    }

    /// <summary>All classes of that name that fit.</summary>
    public static List<Type> All(string name, Type expected)
    {
        Refresh();
        int dot = name.LastIndexOf('.');
        if (ByName.TryGetValue(name[(dot + 1)..], out List<Type>? types))
            return types.FindAll(type => Fits(type, expected) && (dot < 0 || FullNameOf(type) == name));
        return CanBeClass(name[(dot + 1)..]) && TypeCatalog.TryAddMore() ? All(name, expected) : [];
    }

    /// <summary>The short names of all classes that fit.</summary>
    public static IEnumerable<string> NamesFor(Type expected)
    {
        Refresh();
        return ByName.Where(pair => pair.Value.Exists(type => Fits(type, expected))).Select(pair => pair.Key);
    }

    /// <summary>Why <see cref="Find"/> answers null.</summary>
    public static string Complaint(string name, Type expected) => All(name, expected) is { Count: > 1 } several
        ? $"\"{name}\" could be {string.Join(" or ", several.Select(FullNameOf))}: write the full name"
        : $"\"{name}\" is unknown{Nearest.Hint(name, NamesFor(expected))}";

    private static string FullNameOf(Type type) => type.FullName!.Replace('+', '.');

    /// <summary>Names of fields are tried, too, which begin with a small letter, and what needs no class.</summary>
    private static bool CanBeClass(string name) => name is [>= 'A' and <= 'Z', ..] && !ObjectBuilder.IsObject(name) && name != "Add";

    private static void Refresh()
    {
        if (_known == TypeCatalog.All.Count) return;
        _known = TypeCatalog.All.Count;
        ByName.Clear();
        Found.Clear();
        foreach (Type type in TypeCatalog.All)
        {
            if (!ByName.TryGetValue(type.Name, out List<Type>? types)) ByName[type.Name] = types = [];
            types.Add(type);
        }
    }

    /// <summary>Objects bring their place themselves, and some classes only come from code.</summary>
    private static bool Fits(Type type, Type expected) => expected.IsAssignableFrom(type) && !type.IsAbstract && !type.ContainsGenericParameters
        && !typeof(Transform).IsAssignableFrom(type) && (type.IsValueType || AuthoredType.HasPlainConstructor(type));
}
