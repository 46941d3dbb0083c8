namespace Engine;

/// <summary>Finds classes by the names that content files use: short ones, as long as only one class of that name fits.</summary>
internal static class ClassNames
{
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
        string shortName = name[(name.LastIndexOf('.') + 1)..];
        IReadOnlyCollection<Type> types = TypeCatalog.Named(shortName);
        if (types.Count == 0) return CanBeClass(shortName) && TypeCatalog.TryAddMore() ? All(name, expected) : [];
        return [.. types.Where(type => Fits(type, expected) && (shortName == name || FullNameOf(type) == name))];
    }

    /// <summary>The short names of all classes that fit.</summary>
    public static IEnumerable<string> NamesFor(Type expected) =>
        TypeCatalog.All.Where(type => Fits(type, expected)).Select(static type => type.Name).Distinct();

    /// <summary>Why <see cref="Find"/> answers null.</summary>
    public static string Complaint(string name, Type expected) => All(name, expected) is { Count: > 1 } several
        ? $"\"{name}\" could be {string.Join(" or ", several.Select(FullNameOf))}: write the full name"
        : $"\"{name}\" is unknown{Nearest.Hint(name, NamesFor(expected))}";

    private static string FullNameOf(Type type) => type.FullName!.Replace('+', '.');

    /// <summary>Names of fields are tried, too, which begin with a small letter, and what needs no class.</summary>
    private static bool CanBeClass(string name) => name is [>= 'A' and <= 'Z', ..] && !ObjectBuilder.IsObject(name) && name != "Add";

    private static void Refresh()
    {
        if (_known == TypeCatalog.Version) return;
        _known = TypeCatalog.Version;
        Found.Clear();
    }

    /// <summary>Objects bring their place themselves, and some classes only come from code.</summary>
    private static bool Fits(Type type, Type expected) => expected.IsAssignableFrom(type) && !type.IsAbstract && !type.ContainsGenericParameters
        && !typeof(Transform).IsAssignableFrom(type) && (type.IsValueType || AuthoredType.HasPlainConstructor(type));
}
