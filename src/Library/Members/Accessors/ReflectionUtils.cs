using System.Reflection;

/// <summary>
/// Reaches members by name and finds what generic class a type closes. It sees what a type declares and the non-private
/// instance members that it inherits.
/// </summary>
public static partial class ReflectionUtils
{
    public const BindingFlags CommonBindings = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
    private const BindingFlags AllBindings = CommonBindings | BindingFlags.Static;

    public static object? GetFieldValue(object obj, string field) => FieldOf(obj, field).GetValue(obj);

    public static void SetFieldValue(object obj, string field, object? value) => FieldOf(obj, field).SetValue(obj, value);

    /// <summary>A property is found in any letter case. Null if there is neither.</summary>
    public static object? GetFieldOrPropertyValue(object? source, string name)
    {
        if (source == null) return null;
        if (source.GetType().GetField(name, CommonBindings) is { } field) return field.GetValue(source);
        return source.GetType().GetProperty(name, CommonBindings | BindingFlags.IgnoreCase)?.GetValue(source);
    }

    public static void CallMethod(object obj, string method, object?[]? data)
    {
        MethodInfo found = obj.GetType().GetMethod(method, AllBindings) ?? throw new MissingMethodException(obj.GetType().FullName, method);
        found.Invoke(obj, BindingFlags.DoNotWrapExceptions, null, data, null);
    }

    /// <summary>The closed form of a generic class among the type and its base classes; null if there is none.</summary>
    public static Type? GetGenericType(Type type, Type genericDefinitionType)
    {
        for (Type? at = type; at != null; at = at.BaseType)
            if (at.IsGenericType && at.GetGenericTypeDefinition() == genericDefinitionType) return at;
        return null;
    }

    public static bool IsOfGenericType(Type type, Type genericType) => GetGenericType(type, genericType) != null;

    public static Type[]? GetGenericArguments(Type type, Type genericType) => GetGenericType(type, genericType)?.GetGenericArguments();

    /// <summary>The first generic argument.</summary>
    public static Type? GetGenericArgument(Type type, Type genericType) => GetGenericArguments(type, genericType)?[0];

    public static List<(FieldInfo Field, T Attribute)> GetInstanceAttributedFields<T>(Type type) where T : Attribute =>
        Attributed<FieldInfo, T>(type.GetFields(CommonBindings));

    public static List<(PropertyInfo Property, T Attribute)> GetInstanceAttributedProperties<T>(Type type) where T : Attribute =>
        Attributed<PropertyInfo, T>(type.GetProperties(CommonBindings));

    private static List<(TMember, T)> Attributed<TMember, T>(TMember[] members) where TMember : MemberInfo where T : Attribute =>
    [
        .. members.Select(static member => (member, member.GetCustomAttributes<T>().FirstOrDefault()))
            .Where(static pair => pair.Item2 != null).Select(static pair => (pair.member, pair.Item2!)),
    ];

    private static FieldInfo FieldOf(object obj, string field) =>
        obj.GetType().GetField(field, AllBindings) ?? throw new MissingFieldException(obj.GetType().FullName, field);
}
