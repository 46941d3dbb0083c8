using System.Globalization;
using System.Text;

namespace KZRA.Core;

/// <summary>
/// Writes large numbers in short, and reads them back: 1234 is 1.23k, then follow m, b, t, aa, ab ... az, ba.
/// </summary>
public static class NumberUtils
{
    private const int SFDefaultMaxDecimals = 2;
    private const string SFDefaultFormat = "{0}{1}";
    private const string SFChars1 = "kmbt";
    private const string SFChars2 = "abcdefghijklmnopqrstuvwxyz";

    /// <summary>The unit is chosen before rounding. A negative number of decimals keeps them all.</summary>
    public static string ShortFormat(double d, int maxDecimal = SFDefaultMaxDecimals, string format = SFDefaultFormat)
    {
        ShortFormatProcess(d, out double numberPart, out string unitPart);
        if (maxDecimal >= 0) numberPart = Math.Round(numberPart, maxDecimal);
        return string.Format(CultureInfo.CurrentCulture, format, numberPart, unitPart);
    }

    /// <summary>Splits a number into one below 1000 and its unit.</summary>
    public static void ShortFormatProcess(double d, out double numberPart, out string unitPart)
    {
        numberPart = d;
        unitPart = "";
        if (!double.IsFinite(d)) return;
        int thousands = 0;
        for (; Math.Abs(numberPart) >= 1000; thousands++) numberPart /= 1000;
        unitPart = ThousandsToUnit(thousands);
    }

    public static string ThousandsToUnit(int thousandPow)
    {
        if (thousandPow <= 0) return "";
        if (thousandPow <= SFChars1.Length) return SFChars1.Substring(thousandPow - 1, 1);

        // Letters as in the names of a spreadsheet's columns, beginning with the first of two.
        StringBuilder unit = new();
        for (int left = thousandPow + SFChars2.Length - SFChars1.Length - 1; left >= 0; left = left / SFChars2.Length - 1)
            unit.Insert(0, SFChars2[left % SFChars2.Length]);
        return unit.ToString();
    }

    /// <summary>0 for an unknown unit.</summary>
    public static int UnitToThousands(string unit)
    {
        if (unit.Length < 2) return unit.Length == 0 ? 0 : SFChars1.IndexOf(unit[0]) + 1;
        int thousands = 0;
        foreach (char letter in unit)
        {
            int digit = SFChars2.IndexOf(letter);
            if (digit < 0) return 0;
            thousands = thousands * SFChars2.Length + digit;
        }
        return Math.Max(thousands + SFChars1.Length + 1, 0);
    }

    /// <summary>An empty text is 0; an unknown unit counts as none.</summary>
    public static bool TryParseFromShortFormat(string? s, out double d)
    {
        d = 0;
        if (string.IsNullOrWhiteSpace(s)) return true;
        int end = s.Length;
        while (end > 0 && char.IsLetter(s[end - 1])) end--;
        if (end == 0 || !double.TryParse(s.AsSpan(0, end), CultureInfo.CurrentCulture, out double number)) return false;
        d = number * Math.Pow(1000, UnitToThousands(s[end..]));
        return true;
    }

    public static bool TryParse(string? s, out double d) =>
        double.TryParse(s, CultureInfo.CurrentCulture, out d) || TryParseFromShortFormat(s, out d);
}
