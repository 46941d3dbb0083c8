using System.Reflection;

/// <summary>Reaches the members of a class by name. Private members of base classes are not seen.</summary>
public static partial class ReflectionUtils
{
    public const BindingFlags CommonBindings = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    private const BindingFlags WithStatic = CommonBindings | BindingFlags.Static;

    public static object? GetFieldValue(object obj, string field) => FieldOf(obj, field).GetValue(obj);

    public static void SetFieldValue(object obj, string field, object? value) => FieldOf(obj, field).SetValue(obj, value);

    /// <summary>A field of exactly that name, else a property of that name in any case; null if there is neither.</summary>
    public static object? GetFieldOrPropertyValue(object? source, string name)
    {
        if (source == null) return null;
        Type type = source.GetType();
        if (type.GetField(name, CommonBindings) is { } field) return field.GetValue(source);
        return Array.Find(type.GetProperties(CommonBindings), IsMeant)?.GetValue(source);

        bool IsMeant(PropertyInfo p) =>
            p.CanRead && p.GetIndexParameters().Length == 0 && p.Name.Equals(name, StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>One entry of the sequence that the field or property holds.</summary>
    public static object? GetFieldOrPropertyValue(object? source, string name, int index) =>
        (GetFieldOrPropertyValue(source, name) as System.Collections.IEnumerable)?.Cast<object?>().ElementAt(index);

    public static void CallMethod(object obj, string method, params object?[]? data)
    {
        MethodInfo found = obj.GetType().GetMethod(method, WithStatic) ?? throw new MissingMethodException(obj.GetType().FullName, method);
        found.Invoke(obj, BindingFlags.DoNotWrapExceptions, null, data, null);
    }

    private static FieldInfo FieldOf(object obj, string name) =>
        obj.GetType().GetField(name, WithStatic) ?? throw new MissingFieldException(obj.GetType().FullName, name);
}
