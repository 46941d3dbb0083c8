/*
 * Finds members by the attributes on them, and fields by the type they hold. The lookups by
 * attribute go through Marked, which OptimizedReflectionUtils shares; here nothing is cached, so
 * each call reflects anew. GetSerializedFields takes its fields from GetSerializedFieldInfos and
 * reads them off the target only while the result is enumerated.
 */
using System.Reflection;
using Engine;

public static partial class ReflectionUtils
{
    public static List<(FieldInfo Field, T Attribute)> GetInstanceAttributedFields<T>(Type type) where T : Attribute =>
        Marked<FieldInfo, T>(type.GetFields(CommonBindings), typeof(T));

    public static List<(PropertyInfo Property, T Attribute)> GetInstanceAttributedProperties<T>(Type type) where T : Attribute =>
        Marked<PropertyInfo, T>(type.GetProperties(CommonBindings), typeof(T));

    /// <summary>The authored fields that hold a <typeparamref name="T"/> or an array of them.</summary>
    public static IEnumerable<FieldInfo> GetSerializedFieldInfos<T>(Type type) =>
        type.GetFields(CommonBindings).Where(f => (f.IsPublic || f.IsDefined(typeof(AuthoredAttribute))) && Holds<T>(f.FieldType));

    /// <summary>What those fields hold, without the empty ones.</summary>
    public static IEnumerable<T> GetSerializedFields<T>(object target)
    {
        foreach (FieldInfo field in GetSerializedFieldInfos<T>(target.GetType()))
        {
            // Null matches neither branch, so empty fields are skipped; OfType does the same for
            // null elements of an array.
            object? value = field.GetValue(target);
            if (value is T single) yield return single;
            else if (value is Array several)
                foreach (T one in several.OfType<T>()) yield return one;
        }
    }

    /// <summary>The members that carry the mark, each with the first one on it.</summary>
    internal static List<(TMember, TMark)> Marked<TMember, TMark>(TMember[] members, Type markType)
        where TMember : MemberInfo where TMark : Attribute
    {
        List<(TMember, TMark)> marked = [];
        // Attributes derived from markType match too. markType itself must fit TMark, or the
        // pattern fails and the member is left out.
        foreach (TMember member in members)
            if (member.GetCustomAttributes(markType, inherit: true) is [TMark mark, ..]) marked.Add((member, mark));
        return marked;
    }

    /// <summary>
    /// Lists don't count, only arrays. IsArray has to come first, because GetElementType is null
    /// for ordinary types.
    /// </summary>
    private static bool Holds<T>(Type type) => type.IsAssignableTo(typeof(T)) || type.IsArray && type.GetElementType()!.IsAssignableTo(typeof(T));
}
