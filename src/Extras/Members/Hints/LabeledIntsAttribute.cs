/*
 * Maps whole numbers to labels, filled by either constructor and read through HasLabel and
 * GetLabel.
 */
using KZRA.Core;

namespace OstrelExtra;

/// <summary>Whole numbers with names: from texts such as <c>4:Truck</c>, or from an enumeration.</summary>
public sealed class LabeledIntsAttribute : InspectorAttribute
{
    public readonly Dictionary<int, string> dict = [];
    public bool flexible;

    public LabeledIntsAttribute(params string[] strs)
    {
        // "4:Truck" stores Truck under 4; "4" and "x:Truck" are skipped, "4:A:B" keeps A, and a
        // repeated number takes the last label.
        foreach (string text in strs)
            if (text.Split(':') is [var number, var label, ..] && int.TryParse(number, out int value)) dict[value] = label;
    }

    public LabeledIntsAttribute(Type t)
    {
        if (!t.IsEnum) return;
        foreach (object value in Enum.GetValues(t)) dict[Convert.ToInt32(value)] = value.ToString()!;
    }

    public bool HasLabel(int i) => dict.ContainsKey(i);

    /// <summary>
    /// Null if the number has no label.
    /// </summary>
    public string? GetLabel(int i) => dict.GetValueOrDefault(i);
}
