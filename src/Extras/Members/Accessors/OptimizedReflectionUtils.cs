/*
 * Lists the game's types and finds the properties or fields of a type that carry a given
 * attribute. Both attribute lookups go through Find, which scans the members on the first request
 * for a pair of type and attribute, then answers from a static dictionary. Entries are not
 * removed, so a result lasts as long as the process.
 */
using System.Reflection;

/// <summary>Finds the game's own types, and marked members once for each type.</summary>
public static class OptimizedReflectionUtils
{
    private static readonly Dictionary<(Type, Type), List<(PropertyInfo, Attribute)>> InstanceAttributedPropertiesDict = [];
    private static readonly Dictionary<(Type, Type), List<(FieldInfo, Attribute)>> InstanceAttributedFieldsDict = [];

    public static IReadOnlyList<Type> GetAllGameTypes() => Surroundings.Instance.Types;

    /// <summary>The base itself is one of them.</summary>
    public static IEnumerable<Type> GetGameDerived(Type baseType, bool includeAbstract) =>
        GetAllGameTypes().Where(type => baseType.IsAssignableFrom(type) && (includeAbstract || !type.IsAbstract));

    public static IReadOnlyList<(PropertyInfo Property, Attribute Attribute)> GetInstanceAttributedProperties(Type type, Type attType) =>
        Find(InstanceAttributedPropertiesDict, type, attType, static type => type.GetProperties(ReflectionUtils.CommonBindings));

    public static IReadOnlyList<(FieldInfo Field, Attribute Attribute)> GetInstanceAttributedFields(Type type, Type attType) =>
        Find(InstanceAttributedFieldsDict, type, attType, static type => type.GetFields(ReflectionUtils.CommonBindings));

    private static List<(T, Attribute)> Find<T>(
        Dictionary<(Type, Type), List<(T, Attribute)>> known, Type type, Type attType, Func<Type, T[]> members)
        where T : MemberInfo
    {
        // Callers with the same pair share one list instance.
        if (known.TryGetValue((type, attType), out List<(T, Attribute)>? found)) return found;
        // Stored even if nothing is found, so a type without marked members is not scanned again.
        found = known[(type, attType)] = [];
        // A member with several matching attributes gets one entry, holding the first of them.
        foreach (T member in members(type))
            if (member.GetCustomAttributes(attType, true) is [Attribute first, ..]) found.Add((member, first));
        return found;
    }
}
