/*
 * Filters one sample per call, carrying _s1 and _s2 over to the next; Set must come first and may
 * be repeated, as it leaves that state alone.
 */
namespace Synth;

/// <summary>A two-pole filter whose frequency may move without clicks (state variable, trapezoidal).</summary>
internal sealed class Filter
{
    private double _g, _k, _a, _s1, _s2;

    public void Set(double hertz, double q)
    {
        _g = Math.Tan(Math.PI * Math.Clamp(hertz, 10, 20000) / Wave.Rate);
        _k = 1 / q;
        _a = 1 / (1 + _g * (_g + _k));
    }

    public double Low(double x) => Step(x).Low;
    /// <summary>
    /// Scaling by _k keeps the gain at the centre at 1 whatever q is.
    /// </summary>
    public double Band(double x) => Step(x).Band * _k;

    public double High(double x)
    {
        var (low, band) = Step(x);
        return x - _k * band - low;
    }

    private (double Low, double Band) Step(double x)
    {
        double v3 = x - _s2, v1 = _a * _s1 + _g * _a * v3, v2 = _s2 + _g * v1;
        _s1 = 2 * v1 - _s1;
        _s2 = 2 * v2 - _s2;
        return (v2, v1);
    }
}
