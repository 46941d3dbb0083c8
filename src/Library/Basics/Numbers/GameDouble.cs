/*
 * Wraps a double so that it can be used like one but prints in short form. Implicit conversions
 * lead both ways, and comparison, hashing and type conversion all go to the wrapped Value. Only
 * the ToString methods with no argument or with a format shorten the number; the conversions of
 * IConvertible see the plain double.
 */
using System.Globalization;
using Varrow;

namespace KZRA.Core;

/// <summary>A number that writes itself in short: 1234 is 1.23k.</summary>
public readonly struct GameDouble(double value) : IEquatable<GameDouble>, IComparable<GameDouble>, IComparable, IFormattable, IConvertible
{
    /// <summary>
    /// Writes at most two decimals and drops trailing zeros, so 1.50 becomes 1.5.
    /// </summary>
    private const string DefaultFormat = "0.##";

    public double Value { get; } = value;

    public static implicit operator GameDouble(double value) => new(value);
    public static implicit operator double(GameDouble value) => value.Value;

    /// <summary>
    /// These operators follow those of double: with NaN on either side all are false except !=.
    /// </summary>
    public static bool operator ==(GameDouble a, GameDouble b) => a.Value == b.Value;
    public static bool operator !=(GameDouble a, GameDouble b) => a.Value != b.Value;
    public static bool operator <(GameDouble a, GameDouble b) => a.Value < b.Value;
    public static bool operator >(GameDouble a, GameDouble b) => a.Value > b.Value;
    public static bool operator <=(GameDouble a, GameDouble b) => a.Value <= b.Value;
    public static bool operator >=(GameDouble a, GameDouble b) => a.Value >= b.Value;

    public bool Equals(GameDouble other) => Value == other.Value;

    /// <summary>Equals plain numbers of the same value, too.</summary>
    public override bool Equals(object? obj) => obj switch
    {
        GameDouble other => Value == other.Value,
        double other => Value == other,
        float other => Value == other,
        int other => Value == other,
        long other => Value == other,
        _ => false,
    };

    public override int GetHashCode() => Value.GetHashCode();

    /// <summary>
    /// Unlike the operators, double.CompareTo ranks NaN below all other numbers and equal to
    /// itself, which gives sorting a complete order.
    /// </summary>
    public int CompareTo(GameDouble other) => Value.CompareTo(other.Value);
    /// <summary>
    /// A GameDouble must be unwrapped first, since double.CompareTo accepts only a boxed double or
    /// null and throws ArgumentException for other types. Null sorts first.
    /// </summary>
    public int CompareTo(object? obj) => Value.CompareTo(obj is GameDouble other ? other.Value : obj);

    public override string ToString() => ToString(DefaultFormat);
    public string ToString(string? format) => ToString(format, null);

    /// <summary>The format is that of the number before the unit.</summary>
    public string ToString(string? format, IFormatProvider? provider)
    {
        // Splits the value into a scaled number and its unit, so the format touches only the
        // number: 1234 ends as "1.23" plus "k".
        NumberUtils.ShortFormatProcess(Value, out double numberPart, out string unitPart);
        // The caller's provider wins, then the localizer's numbers, then the current culture.
        return numberPart.ToString(format ?? DefaultFormat, provider ?? Localizer.Numbers ?? CultureInfo.CurrentCulture) + unitPart;
    }

    /// <summary>
    /// Double implements most of IConvertible explicitly, so its conversions are reachable only
    /// through the interface. Each read boxes the value.
    /// </summary>
    private IConvertible Plain => Value;

    /// <summary>
    /// Reporting Double lets code that switches on the type code handle this as a plain number.
    /// </summary>
    TypeCode IConvertible.GetTypeCode() => TypeCode.Double;
    bool IConvertible.ToBoolean(IFormatProvider? provider) => Plain.ToBoolean(provider);
    byte IConvertible.ToByte(IFormatProvider? provider) => Plain.ToByte(provider);
    /// <summary>
    /// Double supports no conversion to char or DateTime, so this and ToDateTime throw
    /// InvalidCastException.
    /// </summary>
    char IConvertible.ToChar(IFormatProvider? provider) => Plain.ToChar(provider);
    DateTime IConvertible.ToDateTime(IFormatProvider? provider) => Plain.ToDateTime(provider);
    decimal IConvertible.ToDecimal(IFormatProvider? provider) => Plain.ToDecimal(provider);
    double IConvertible.ToDouble(IFormatProvider? provider) => Value;
    /// <summary>
    /// Whole-number conversions round to the nearest, halves to the even neighbour, so 2.5 gives 2.
    /// Values out of range throw OverflowException.
    /// </summary>
    short IConvertible.ToInt16(IFormatProvider? provider) => Plain.ToInt16(provider);
    int IConvertible.ToInt32(IFormatProvider? provider) => Plain.ToInt32(provider);
    long IConvertible.ToInt64(IFormatProvider? provider) => Plain.ToInt64(provider);
    sbyte IConvertible.ToSByte(IFormatProvider? provider) => Plain.ToSByte(provider);
    float IConvertible.ToSingle(IFormatProvider? provider) => Plain.ToSingle(provider);
    /// <summary>
    /// Gives the full number without a unit: 1234 stays "1234", as converters expect.
    /// </summary>
    string IConvertible.ToString(IFormatProvider? provider) => Plain.ToString(provider);
    object IConvertible.ToType(Type conversionType, IFormatProvider? provider) => Plain.ToType(conversionType, provider);
    ushort IConvertible.ToUInt16(IFormatProvider? provider) => Plain.ToUInt16(provider);
    uint IConvertible.ToUInt32(IFormatProvider? provider) => Plain.ToUInt32(provider);
    ulong IConvertible.ToUInt64(IFormatProvider? provider) => Plain.ToUInt64(provider);
}
