using System.Reflection;

namespace KZRA.Core;

/// <summary>
/// Reaches private state in one call, for developers' panels: what the object's own class declares, and private members of
/// its bases.
/// </summary>
public static class ReflectionQuickUtils
{
    public static object? GetFieldValue(object o, string fieldName) => Find<FieldInfo>(o, fieldName).GetValue(o);

    public static void SetFieldValue(object o, string fieldName, object? value) => Find<FieldInfo>(o, fieldName).SetValue(o, value);

    public static object? GetPropertyValue(object o, string fieldName) => Find<PropertyInfo>(o, fieldName).GetValue(o);

    public static void SetPropertyValue(object o, string fieldName, object? value) => Find<PropertyInfo>(o, fieldName).SetValue(o, value);

    private static T Find<T>(object o, string name) where T : MemberInfo =>
        ReflectionUtils.GetMembers_Cached(o.GetType(), name, ReflectionUtils.AllFlags, true).OfType<T>().FirstOrDefault()
        ?? throw new MissingMemberException(o.GetType().FullName, name);
}
