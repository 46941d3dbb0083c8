using System.Globalization;

namespace Varrow.Server;

/// <summary>What an answer tells of one thing. A text that never came is empty; a number that never came, or is none, is 0.</summary>
public static class ServerFields
{
    public static string GetText(this IReadOnlyDictionary<string, object?> fields, string key) =>
        fields.GetValueOrDefault(key) is IConvertible value ? Convert.ToString(value, CultureInfo.InvariantCulture)! : "";

    public static double GetNumber(this IReadOnlyDictionary<string, object?> fields, string key) =>
        double.TryParse(fields.GetText(key), CultureInfo.InvariantCulture, out double number) && double.IsFinite(number) ? number : 0;

    /// <summary>The objects of a list; none if it never came.</summary>
    public static IEnumerable<Dictionary<string, object?>> GetObjects(this IReadOnlyDictionary<string, object?> fields, string key) =>
        (fields.GetValueOrDefault(key) as List<object?> ?? []).OfType<Dictionary<string, object?>>();

    public static int GetWhole(this IReadOnlyDictionary<string, object?> fields, string key) => (int)fields.GetNumber(key);
}
