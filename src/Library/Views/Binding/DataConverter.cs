/*
 * Turns a bound value into the type its target takes, after the path was read and before
 * BindingTarget applies its own format. Convert picks the way by kind: texts go through Format,
 * numbers through ToNumber and truth values through ToBool, with defaultValue standing in where no
 * number can be read.
 */
using System.Numerics;
using Engine;
using KZRA.Core.Reflection;

namespace Varrow;

/// <summary>Makes a value of another kind before it is written somewhere.</summary>
public sealed class DataConverter
{
    public Type type;

    /// <summary>For texts; {0} is the value.</summary>
    public string format = "{0}";

    /// <summary>For what is no number.</summary>
    public double defaultValue;

    /// <summary>
    /// BindingMaker parses these names from the converter of a binding, so renaming one makes
    /// bindings that use it fall back to For.
    /// </summary>
    public enum Type
    {
        None = 0,
        String = 1,
        Int = 2,
        Long = 3,
        Float = 4,
        Double = 5,
        Bool = 6,
        NotBool = 7,
        LowerCaseString = 8,
        UpperCaseString = 9,
        CapitalizedString = 10,
    }

    /// <summary>What makes a value fit for a member of that type.</summary>
    public static Type For(System.Type? member) => System.Type.GetTypeCode(member) switch
    {
        _ when member?.IsEnum == true => Type.None,
        TypeCode.String => Type.String,
        TypeCode.Int32 => Type.Int,
        TypeCode.Int64 => Type.Long,
        TypeCode.Single => Type.Float,
        TypeCode.Double => Type.Double,
        TypeCode.Boolean => Type.Bool,
        _ => Type.None,
    };

    public object? Convert(object? data) => Convert(data, type);

    public object? Convert(object? data, Type kind) => kind switch
    {
        Type.String or Type.CapitalizedString => Format(data),
        Type.LowerCaseString => Format(data).ToLower(),
        Type.UpperCaseString => Format(data).ToUpper(),
        Type.Int => ToNumber<int>(data),
        Type.Long => ToNumber<long>(data),
        Type.Float => ToNumber<float>(data),
        Type.Double => ToNumber<double>(data),
        Type.Bool => ToBool(data),
        Type.NotBool => !ToBool(data),
        _ => data,
    };

    private string Format(object? data) => Converter.OptimizedStringFormat(format, data);

    /// <summary>Whole ones lose what stands after the point.</summary>
    private T ToNumber<T>(object? data) where T : INumber<T>
    {
        // Keeps a long exact; the way through double below loses digits beyond 2^53.
        if (data is T same) return same;
        // Values out of range stop at the limit: 3000000000 as Int becomes 2147483647, and 2.9
        // becomes 2.
        if (data is IConvertible number && data.GetType().IsNumericType()) return T.CreateSaturating(number.ToDouble(null));
        // For Int, "12" gives 12, while "2.5" and null do not parse and give defaultValue.
        return T.TryParse($"{data}", null, out T? parsed) ? parsed : T.CreateSaturating(defaultValue);
    }

    /// <summary>
    /// A text counts by its whole number: "2" is true, "0" is false, and one that does not parse
    /// takes defaultValue cut to an int, so 0.5 there means false.
    /// </summary>
    private bool ToBool(object? data) => data switch
    {
        bool flag => flag,
        string text => (int.TryParse(text, out int number) ? number : (int)defaultValue) != 0,
        Enum value => System.Convert.ToInt64(value) != 0,
        IConvertible number when data.GetType().IsNumericType() => number.ToDouble(null) != 0,
        _ => data.Exists(),
    };
}
