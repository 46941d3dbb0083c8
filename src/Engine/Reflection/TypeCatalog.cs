using System.Reflection;

namespace Engine;

/// <summary>The classes of the engine and of all assemblies that were added to it, sorted by full name.</summary>
public static class TypeCatalog
{
    [Knowledge] private static readonly SortedDictionary<string, Type> ByFullName = new(StringComparer.Ordinal);
    private static readonly HashSet<Assembly> Added = [];

    static TypeCatalog() => Add(typeof(TypeCatalog).Assembly);

    public static IReadOnlyCollection<Type> All => ByFullName.Values;

    /// <summary>Makes the classes of an assembly known to content files. Once is enough for the process.</summary>
    public static void Add(Assembly assembly)
    {
        if (!Added.Add(assembly)) return;
        foreach (Type type in assembly.GetTypes())
            if (type.FullName is { } name && !name.Contains('<')) ByFullName[name] = type;
    }
}
