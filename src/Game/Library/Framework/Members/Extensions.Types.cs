using Engine;

public static partial class Extensions
{
    public static bool IsNumericType(this Type type) =>
        !type.IsEnum && Type.GetTypeCode(type) is >= TypeCode.SByte and <= TypeCode.Decimal;

    /// <summary>The members of an enumeration that a mask names; null for any other type.</summary>
    /// <param name="bitmask">The members are bits themselves; otherwise each stands for the bit at its number.</param>
    public static List<T>? GetEnumValues<T>(this long mask, bool bitmask)
    {
        if (!typeof(T).IsEnum)
        {
            Log.Error($"{typeof(T).Name} is not an enum");
            return null;
        }
        return [.. Enum.GetValues(typeof(T)).Cast<T>().Where(IsNamed)];

        bool IsNamed(T value)
        {
            long number = Convert.ToInt64(value);
            return (mask & (bitmask ? number : 1L << (int)(number & 31))) != 0;
        }
    }
}
