using Engine;

public static partial class Extensions
{
    /// <summary>The answer as text; null if nothing came.</summary>
    public static string? GetResponseBody(this WebRequest rq) => rq.Bytes.Length > 0 ? rq.Text : null;

    public static bool IsNumericType(this Type type) => !type.IsEnum && Type.GetTypeCode(type) is >= TypeCode.SByte and <= TypeCode.Decimal;

    /// <summary>The values of an enumeration that a mask names.</summary>
    /// <param name="bitmask">The values are bits themselves; otherwise they are the positions of bits.</param>
    public static List<T>? GetEnumValues<T>(long mask, bool bitmask)
    {
        if (typeof(T).IsEnum) return [.. Enum.GetValues(typeof(T)).Cast<T>().Where(value => (mask & BitOf(value)) != 0)];
        Log.Error($"{typeof(T).Name} is not an enum");
        return null;

        long BitOf(T value) => bitmask ? Convert.ToInt64(value) : 1L << (Convert.ToInt32(value) & 31);
    }
}
