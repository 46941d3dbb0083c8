using System.Reflection;
using Engine;

public static partial class ReflectionUtils
{
    /// <summary>The authored fields that hold a <typeparamref name="T"/> or an array of them.</summary>
    public static IEnumerable<FieldInfo> GetSerializedFieldInfos<T>(Type type) => type.GetFields(CommonBindings)
        .Where(static field => field.IsPublic || field.IsDefined(typeof(AuthoredAttribute)))
        .Where(static field => IsDerivedFrom(field.FieldType.IsArray ? field.FieldType.GetElementType()! : field.FieldType, typeof(T)));

    /// <summary>What these fields hold, field by field.</summary>
    public static IEnumerable<T> GetSerializedFields<T>(object target)
    {
        foreach (FieldInfo field in GetSerializedFieldInfos<T>(target.GetType()))
        {
            object? value = field.GetValue(target);
            if (value is T one)
            {
                yield return one;
            }
            else if (value is Array array)
            {
                foreach (object? item in array)
                    if (item is T inner) yield return inner;
            }
        }
    }
}
