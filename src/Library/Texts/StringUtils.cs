using System.Globalization;

namespace KZRA.Core;

/// <summary>Makes, splits and compares texts.</summary>
public static partial class StringUtils
{
    private const string ArrayElementLabel = "Element ";

    private static readonly (int Value, string Symbol)[] RomanSymbols =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"), (50, "L"), (40, "XL"), (10, "X"), (9, "IX"), (5, "V"),
        (4, "IV"), (1, "I"),
    ];

    /// <summary>Appends the pieces between separators that are not empty.</summary>
    public static void SplitInto(string str, string separator, List<string> output) =>
        output.AddRange(str.Split(separator, StringSplitOptions.RemoveEmptyEntries));

    /// <summary>Makes "1" of "Element 0", as lists name their entries for designers.</summary>
    public static bool ArrayElementIndexToNumber(string arrEleIndex, out string? number)
    {
        number = null;
        if (!arrEleIndex.StartsWith(ArrayElementLabel, StringComparison.Ordinal)) return false;
        if (!int.TryParse(arrEleIndex.AsSpan(ArrayElementLabel.Length), CultureInfo.InvariantCulture, out int index)) return false;
        number = (index + 1).ToString(CultureInfo.InvariantCulture);
        return true;
    }

    public static string CombineStrings(IEnumerable<string> strs) => string.Concat(strs);

    /// <summary>1st, 2nd, 3rd, 4th; numbers below 1 have no ending.</summary>
    public static string ToOrdinals(int i)
    {
        string ending = (i % 100, i % 10) switch
        {
            _ when i < 1 => "",
            (11 or 12 or 13, _) => "th",
            (_, 1) => "st",
            (_, 2) => "nd",
            (_, 3) => "rd",
            _ => "th",
        };
        return i.ToString(CultureInfo.InvariantCulture) + ending;
    }

    public static string ToRoman(int number)
    {
        if (number is < 0 or > 3999) throw new ArgumentOutOfRangeException(nameof(number), "insert value betwheen 1 and 3999");
        string roman = "";
        foreach ((int value, string symbol) in RomanSymbols)
            for (; number >= value; number -= value) roman += symbol;
        return roman;
    }

    /// <summary>How many letters must be added, removed or changed to make one text of the other.</summary>
    public static int LevenshteinDistance(string? source, string? target)
    {
        source ??= "";
        target ??= "";
        // One row of the table at a time: the distance of what was read of the source to each beginning of the target.
        int[] row = [.. Enumerable.Range(0, target.Length + 1)];
        for (int i = 1; i <= source.Length; i++)
        {
            int diagonal = row[0];
            row[0] = i;
            for (int j = 1; j <= target.Length; j++)
            {
                int changed = diagonal + (source[i - 1] == target[j - 1] ? 0 : 1);
                diagonal = row[j];
                row[j] = Math.Min(changed, Math.Min(row[j], row[j - 1]) + 1);
            }
        }
        return row[target.Length];
    }
}
