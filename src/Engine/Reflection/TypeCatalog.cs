using System.Reflection;

namespace Engine;

/// <summary>The classes of the engine and of all assemblies that were added to it, sorted by full name.</summary>
public static class TypeCatalog
{
    private static readonly Lock Adding = new();
    private static readonly HashSet<Assembly> Added = [];
    private static Action? _addSeldomUsed;

    /// <summary>Never changed but replaced: somebody may be reading it.</summary>
    [Knowledge] private static SortedDictionary<string, Type> _byFullName = new(StringComparer.Ordinal);

    static TypeCatalog() => Add(typeof(TypeCatalog).Assembly);

    public static IReadOnlyCollection<Type> All => _byFullName.Values;

    /// <summary>The first class that fits, also one of those that become known only when asked for.</summary>
    public static Type? Find(Func<Type, bool> fits) => All.FirstOrDefault(fits) ?? (TryAddMore() ? All.FirstOrDefault(fits) : null);

    /// <summary>Makes the classes of an assembly known to content files. Once is enough for the process.</summary>
    public static void Add(Assembly assembly)
    {
        lock (Adding)
        {
            if (!Added.Add(assembly)) return;
            SortedDictionary<string, Type> byFullName = new(_byFullName, StringComparer.Ordinal);
            foreach (Type type in assembly.GetTypes())
                if (type.FullName is { } name && !name.Contains('<')) byFullName[name] = type;
            _byFullName = byFullName;
        }
    }

    /// <param name="add">Adds further classes, once somebody asks for one that is not here: a start that needs none of them is shorter.</param>
    public static void AddWhenAsked(Action add) => _addSeldomUsed = add;

    /// <summary>For whoever misses a class by its name. If this is true, further ones are known now: look again.</summary>
    public static bool TryAddMore()
    {
        if (Interlocked.Exchange(ref _addSeldomUsed, null) is not { } add) return false;
        add();
        return true;
    }
}
