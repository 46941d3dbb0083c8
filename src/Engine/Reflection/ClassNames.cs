namespace Engine;

/// <summary>Finds classes by the names that content files use: short ones, as long as only one class of that name fits.</summary>
internal static class ClassNames
{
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
        return ByName.TryGetValue(name, out List<Type>? types) ? types.FindAll(expected.IsAssignableFrom) : [];
    }

    /// <summary>The short names of all classes that fit.</summary>
    public static IEnumerable<string> NamesFor(Type expected)
    {
        Refresh();
        return ByName.Where(pair => !pair.Key.Contains('.') && pair.Value.Any(expected.IsAssignableFrom)).Select(pair => pair.Key);
    }

    /// <summary>Why <see cref="Find"/> answers null.</summary>
    public static string Complaint(string name, Type expected) => All(name, expected) is { Count: > 1 } several
        ? $"\"{name}\" could be {string.Join(" or ", several.Select(FullNameOf))}: write the full name"
        : $"\"{name}\" is unknown{Nearest.Hint(name, NamesFor(expected))}";

    private static string FullNameOf(Type type) => type.FullName!.Replace('+', '.');

    private static void Refresh()
    {
        if (_known == TypeCatalog.All.Count) return;
        _known = TypeCatalog.All.Count;
        ByName.Clear();
        Found.Clear();
        foreach (Type type in TypeCatalog.All)
        {
            if (!CanBeNamed(type)) continue;
            Add(type.Name, type);
            Add(FullNameOf(type), type);
        }
    }

    /// <summary>Objects bring their place themselves, and some classes only come from code.</summary>
    private static bool CanBeNamed(Type type) => !type.IsAbstract && !type.ContainsGenericParameters
        && !typeof(Transform).IsAssignableFrom(type) && (type.IsValueType || AuthoredType.HasPlainConstructor(type));

    private static void Add(string name, Type type)
    {
        if (!ByName.TryGetValue(name, out List<Type>? types)) ByName[name] = types = [];
        if (!types.Contains(type)) types.Add(type);
    }
}
