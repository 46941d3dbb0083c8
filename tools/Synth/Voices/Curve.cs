using System.Globalization;

namespace Synth;

/// <summary>
/// A value that may move: "800", "800>200" over the whole layer, or "800>200@0.1>400" with times in seconds.
/// </summary>
internal sealed class Curve
{
    private readonly double[] _values;
    /// <summary>Not a number where the text leaves the time open.</summary>
    private readonly double[] _times;

    /// <summary>Written with a leading x: a multiple of the note's own frequency.</summary>
    public bool IsRelative { get; }

    public Curve(double value) => (_values, _times) = ([value], [0]);

    private Curve(double[] values, double[] times, bool isRelative) => (_values, _times, IsRelative) = (values, times, isRelative);

    public static bool TryParse(string text, out Curve curve)
    {
        bool relative = text.StartsWith('x');
        string[] points = text[(relative ? 1 : 0)..].Split('>');
        double[] values = new double[points.Length], times = new double[points.Length];
        curve = new(values, times, relative);
        for (int i = 0; i < points.Length; i++)
        {
            string[] parts = points[i].Split('@');
            times[i] = i == 0 ? 0 : double.NaN;
            if (parts.Length > 2 || !TryNumber(parts[0], out values[i])) return false;
            if (parts.Length == 2 && !TryNumber(parts[1], out times[i])) return false;
        }
        return true;
    }

    public static bool TryNumber(string text, out double number) =>
        double.TryParse(text, NumberStyles.AllowDecimalPoint | NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out number);

    public double At(double time, double length)
    {
        int last = _values.Length - 1;
        double before = 0;
        for (int i = 1; i <= last; i++)
        {
            double end = double.IsNaN(_times[i]) ? before + (length - before) / (last - i + 1) : _times[i];
            if (time < end) return _values[i - 1] + (_values[i] - _values[i - 1]) * (time - before) / (end - before);
            before = end;
        }
        return _values[last];
    }
}
