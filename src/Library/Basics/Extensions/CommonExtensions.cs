using System.Reflection;
using Engine;

namespace Varrow;

public static partial class CommonExtensions
{
    public static void CopyToClipboard(this string txt) => Engine.Device.Clipboard = txt;

    public static string MaxLength(this string txt, int max) => txt.Length > max ? txt[..max] : txt;

    /// <summary>Cuts the text at its beginning, so that the end stays.</summary>
    public static string MaxLengthInversed(this string txt, int max) => txt.Length > max ? txt[^max..] : txt;

    public static bool ContainsIgnoreCase(this string @string, string pattern) =>
        @string.Contains(pattern, StringComparison.InvariantCultureIgnoreCase);

    public static Vector3 Shifted(this Vector3 v, float dx = 0, float dy = 0, float dz = 0) => v + new Vector3(dx, dy, dz);

    /// <summary>
    /// Copies an object and those it refers to, but shares scene objects, components and assets. Each class must be creatable
    /// without arguments, nothing may lead back to itself, and arrays can't be copied.
    /// </summary>
    public static T DeepClone<T>(this T src) where T : class
    {
        object clone = Activator.CreateInstance(src.GetType())!;
        foreach (FieldInfo field in src.GetType().GetFields(ReflectionUtils.CommonBindings))
        {
            object? value = field.GetValue(src);
            field.SetValue(clone, value is null or ValueType or string or EngineObject ? value : value.DeepClone());
        }
        return (T)clone;
    }
}
