using System.Reflection;
using Game;

/// <summary>The game's own types, and marked members that are looked up once per class. Only read the lists.</summary>
public static class OptimizedReflectionUtils
{
    private static readonly Dictionary<(Type, Type), List<(PropertyInfo, Attribute)>> InstanceAttributedPropertiesDict = [];
    private static readonly Dictionary<(Type, Type), List<(FieldInfo, Attribute)>> InstanceAttributedFieldsDict = [];
    private static Type[]? _allGameTypes;

    public static IReadOnlyList<Type> GetAllGameTypes() => _allGameTypes ??= typeof(GameParts).Assembly.GetTypes();

    /// <summary>The type itself, if it is the game's, and all that derive from it or implement it.</summary>
    public static IEnumerable<Type> GetGameDerived(Type baseType, bool includeAbstract) =>
        GetAllGameTypes().Where(type => type.IsAssignableTo(baseType) && (includeAbstract || !type.IsAbstract));

    public static IReadOnlyList<(PropertyInfo Property, Attribute Attribute)> GetInstanceAttributedProperties(Type type, Type attType)
    {
        if (!InstanceAttributedPropertiesDict.TryGetValue((type, attType), out List<(PropertyInfo, Attribute)>? found))
            InstanceAttributedPropertiesDict[(type, attType)] = found =
                ReflectionUtils.Marked<PropertyInfo, Attribute>(type.GetProperties(ReflectionUtils.CommonBindings), attType);
        return found;
    }

    public static IReadOnlyList<(FieldInfo Field, Attribute Attribute)> GetInstanceAttributedFields(Type type, Type attType)
    {
        if (!InstanceAttributedFieldsDict.TryGetValue((type, attType), out List<(FieldInfo, Attribute)>? found))
            InstanceAttributedFieldsDict[(type, attType)] = found =
                ReflectionUtils.Marked<FieldInfo, Attribute>(type.GetFields(ReflectionUtils.CommonBindings), attType);
        return found;
    }
}
