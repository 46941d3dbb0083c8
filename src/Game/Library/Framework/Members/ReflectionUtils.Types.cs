using KZRA.Core;

/// <remarks>Types are those that a developer may want to pick: neither nested or generated ones nor those of tools.</remarks>
public static partial class ReflectionUtils
{
    private static readonly string[] Unwanted =
        ["serializ", "json", "log.", "logging", "test", "editor", "debug", "<", "+", "system.", "microsoft.", "internal.", "interop."];

    private static List<Type>? _allTypes;

    public static IReadOnlyList<Type> GetAllTypes() => _allTypes ??= [.. TypeUtils.GetAllTypesIncludePrivate().Where(IsWanted)];

    /// <summary>The type itself and all that derive from it.</summary>
    public static IEnumerable<Type> GetAllTypes(Type baseType) => GetDerived(baseType, includeAbstract: true);

    public static IEnumerable<Type> GetAllTypes<T>(bool includeAbstract) => GetDerived(typeof(T), includeAbstract);

    public static IEnumerable<Type> GetDerived(Type baseType, bool includeAbstract) =>
        GetAllTypes().Where(type => type.IsAssignableTo(baseType) && (includeAbstract || !type.IsAbstract));

    /// <summary>By the full name.</summary>
    public static Type? GetType(string name) => GetAllTypes().FirstOrDefault(type => type.FullName == name);

    public static bool IsDerivedFrom(Type type, Type baseType) => type.IsAssignableTo(baseType);

    public static bool IsBasedFrom(Type type, Type derivedType) => derivedType.IsAssignableTo(type);

    private static bool IsWanted(Type type) =>
        type.FullName?.ToLowerInvariant() is { } name && !Array.Exists(Unwanted, part => name.Contains(part, StringComparison.Ordinal));
}
