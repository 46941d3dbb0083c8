using System.Reflection;
using Engine;

namespace Varrow;

public static partial class CommonExtensions
{
    /// <summary>
    /// A copy with copies of all it holds; engine objects stay shared. Every class in it needs a constructor without
    /// arguments, which arrays and the lists made of them lack, and nothing may lead back to itself.
    /// </summary>
    public static T DeepClone<T>(this T src) where T : notnull => (T)CopyOf(src);

    private static object CopyOf(object source)
    {
        object copy = Activator.CreateInstance(source.GetType())!;
        for (Type? type = source.GetType(); type != null; type = type.BaseType)
            foreach (FieldInfo field in type.GetFields(ReflectionUtils.CommonBindings | BindingFlags.DeclaredOnly))
                field.SetValue(copy, field.GetValue(source) is { } value and not (ValueType or string or EngineObject) ? CopyOf(value) : field.GetValue(source));
        return copy;
    }
}
