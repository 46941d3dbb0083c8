using System.Reflection;
using Engine;

namespace KZRA.Core;

/// <summary>Finds types by name or by what they derive from. Code that is loaded after the first question is not seen.</summary>
public static partial class TypeUtils
{
    private static readonly Dictionary<string, Type?> Types = [];
    private static readonly Dictionary<string, Type?> TypesEasySearch = [];
    private static IReadOnlyList<Assembly>? _allAssemblies;
    private static IReadOnlyList<Type>? _allTypes, _allTypesIncludePrivate;

    /// <summary>Finds a type by its full name, with the assembly's where that is another one.</summary>
    public static Type? GetType(string? name)
    {
        if (string.IsNullOrWhiteSpace(name)) return null;
        if (!Types.TryGetValue(name, out Type? type)) Types[name] = type = Type.GetType(name) ?? Surroundings.Instance.FindType(name);
        return type;
    }

    /// <summary>
    /// Finds a type by its full or its short name, in any case. The game's own types come first: to look through all that are loaded takes long.
    /// </summary>
    public static Type? GetTypeEasySearch(string? name)
    {
        if (string.IsNullOrWhiteSpace(name)) return null;
        if (!TypesEasySearch.TryGetValue(name, out Type? type))
            TypesEasySearch[name] = type = Type.GetType(name) ?? Surroundings.Instance.FindKnownType(name)
                ?? TypeCatalog.Find(name[(name.LastIndexOf('.') + 1)..], t => t.IsVisible && IsNamed(t, name))
                ?? TypeCatalog.Find(t => t.IsVisible && IsNamed(t, name)) ?? GetAllTypes().FirstOrDefault(t => IsNamed(t, name));
        return type;
    }

    public static IReadOnlyList<Assembly> GetAllAssemblies() =>
        _allAssemblies ??= [.. AppDomain.CurrentDomain.GetAssemblies().Where(assembly => !assembly.IsDynamic)];

    /// <summary>All public types.</summary>
    public static IReadOnlyList<Type> GetAllTypes() => _allTypes ??= [.. GetAllTypesIncludePrivate().Where(type => type.IsVisible)];

    public static IReadOnlyList<Type> GetAllTypesIncludePrivate() =>
        _allTypesIncludePrivate ??= [.. GetAllAssemblies().SelectMany(TypesOf).Distinct()];

    /// <summary>The type itself and all that can stand for it.</summary>
    public static IEnumerable<Type> GetSubTypes(Type t) => GetAllTypes().Where(t.IsAssignableFrom);

    public static IEnumerable<Type> GetSubTypes<T>() => GetSubTypes(typeof(T));

    public static IEnumerable<Type> GetSubTypesIncludePrivate(Type t) => GetAllTypesIncludePrivate().Where(t.IsAssignableFrom);

    public static IEnumerable<Type> GetSubTypesIncludePrivate<T>() => GetSubTypesIncludePrivate(typeof(T));

    private static IEnumerable<Type> TypesOf(Assembly assembly)
    {
        try
        {
            return assembly.GetTypes();
        }
        catch (ReflectionTypeLoadException exception)
        {
            // Some of its types need a library that is not there; the others are fine.
            return exception.Types.OfType<Type>();
        }
    }
}
