using KZRA.Core;

public static partial class ReflectionUtils
{
    /// <summary>What nobody looks for among the types of a game.</summary>
    private static readonly string[] Skipped =
        ["<", "+", "serializ", "json", "log.", "logging", "test", "editor", "debug", "system.", "microsoft."];

    private static List<Type>? _allTypes;

    /// <summary>A type derives from itself, too.</summary>
    public static bool IsDerivedFrom(Type type, Type baseType) => baseType.IsAssignableFrom(type);

    public static bool IsBasedFrom(Type type, Type derivedType) => IsDerivedFrom(derivedType, type);

    /// <summary>All types that are loaded, without those of the platform, of tools and nested ones.</summary>
    public static IReadOnlyList<Type> GetAllTypes() => _allTypes ??=
    [
        .. TypeUtils.GetAllTypesIncludePrivate()
            .Where(static type => type.FullName?.ToLowerInvariant() is { } name && !Skipped.Any(name.Contains)),
    ];

    public static IEnumerable<Type> GetAllTypes(Type baseType) => GetAllTypes().Where(type => IsDerivedFrom(type, baseType));

    public static IEnumerable<Type> GetAllTypes<T>(bool includeAbstract) => GetDerived(typeof(T), includeAbstract);

    public static IEnumerable<Type> GetDerived(Type baseType, bool includeAbstract) =>
        GetAllTypes(baseType).Where(type => includeAbstract || !type.IsAbstract);

    public static Type? GetType(string name) => GetAllTypes().FirstOrDefault(type => type.FullName == name);
}
