/*
 * Turns a double into display text according to the chosen format type. Amounts and multiplier
 * offsets go through NumberDisplay, while durations are split into parts that each use the same
 * format string and end in a translated unit. A format type without a case throws when Format is
 * called, not on construction.
 */
using System.Text;
using Varrow;

namespace GameFrameworkV1;

public interface INumberFormatter
{
    string? Format(double value);
}

/// <summary>Writes amounts, percentages and durations.</summary>
public sealed class CommonNumberFormatter(string format, CommonNumberFormatter.FormatType formatType) : INumberFormatter
{
    public FormatType formatType = formatType;
    public string format = format;

    public CommonNumberFormatter() : this("{0:0.#}", FormatType.Basic) { }

    public enum FormatType
    {
        /// <summary>1500 is 1.5k.</summary>
        Basic = 0,

        /// <summary>Seconds as 1h2m5s.</summary>
        Time_Compact_HHMMSS = 10,

        /// <summary>Seconds as 1h 2m 5s.</summary>
        Time_Compact_HH_MM_SS = 11,

        /// <summary>Seconds as minutes.</summary>
        Time_Compact_MM = 20,

        /// <summary>What a multiplier adds: 0.25 of 1.25.</summary>
        MultiplierToPercentageOffset = 50,
    }

    public string Format(double value) => formatType switch
    {
        FormatType.Basic => string.Format(format, new NumberDisplay(value)),
        FormatType.MultiplierToPercentageOffset => string.Format(format, new NumberDisplay(value - 1)),
        FormatType.Time_Compact_HHMMSS => FormatDuration(value, ""),
        FormatType.Time_Compact_HH_MM_SS => FormatDuration(value, " "),
        FormatType.Time_Compact_MM => FormatPart(value / 60, "Time/m"),
        _ => throw new ArgumentOutOfRangeException(nameof(formatType), formatType, null),
    };

    private string FormatDuration(double seconds, string separator)
    {
        // Zero needs its own text: Append skips parts that are not positive, so the result would
        // be empty.
        if (seconds == 0) return "0" + T._("Time/s");
        StringBuilder text = new(seconds < 0 ? "-" : "");
        int start = text.Length;
        seconds = Math.Abs(seconds);
        // 3725 gives s = 5, minutes = 62 and m = 2, which leaves (62 - 2) / 60 = 1 hour.
        double s = seconds % 60, minutes = (seconds - s) / 60, m = minutes % 60;
        Append((minutes - m) / 60, "Time/h");
        Append(m, "Time/m");
        Append(s, "Time/s");
        return text.ToString();

        void Append(double part, string unit)
        {
            if (part <= 0) return;
            // The length beyond the sign shows whether a part came before, so no separator follows
            // the minus.
            if (text.Length > start) text.Append(separator);
            text.Append(FormatPart(part, unit));
        }
    }

    private string FormatPart(double part, string unit) => string.Format(Localizer.Numbers, format, part) + T._(unit);
}
