namespace Varrow;

/// <summary>
/// A large number in short: 1500 is 1.5k. After k, m, b and t come aa to az, bb to bz, cc to cz and so on. A format is that of
/// the number before the unit. What it would round to nothing keeps its first digit.
/// </summary>
public readonly record struct NumberDisplay(double Value) : IFormattable
{
    private const string DefaultFormat = "0.#", SmallFormat = "0.###";
    private const double Smallest = 0.0005;
    private const string SingleUnits = "kmbt";
    private const int UnitCount = 120;

    private static readonly string[] Units = MakeUnits();

    public override string ToString() => ToString(null, null);

    /// <summary>The unit is chosen before rounding.</summary>
    public string ToString(string? format, IFormatProvider? formatProvider)
    {
        if (!double.IsFinite(Value)) return "Infinity or NaN";
        formatProvider ??= Localizer.Numbers;
        int thousands = Math.Abs(Value) < 1000 ? 0 : (int)Math.Log10(Math.Abs(Value)) / 3;
        double shown = Value / Math.Pow(10, thousands * 3);
        string text = shown.ToString(format ?? DefaultFormat, formatProvider);
        if (text is "0" or "-0") return Math.Abs(Value) < Smallest ? "0" : Value.ToString(SmallFormat, formatProvider);
        return text + Units[thousands];
    }

    private static string[] MakeUnits()
    {
        List<string> units = ["", .. SingleUnits.Select(static unit => $"{unit}")];
        for (char first = 'a'; first <= 'z'; first++)
            for (char second = first; second <= 'z' && units.Count < UnitCount; second++) units.Add($"{first}{second}");
        return [.. units];
    }
}
