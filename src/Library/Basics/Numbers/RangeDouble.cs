using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <inheritdoc cref="RangeFloat"/>
public record struct RangeDouble(double a, double b)
{
    public double a = a;
    public double b = b;

    public readonly double Min => Math.Min(a, b);
    public readonly double Max => Math.Max(a, b);
    public readonly double Avg => (a + b) / 2;

    /// <inheritdoc cref="RangeFloat.Rnd"/>
    public readonly double Rnd => a + (b - a) * GameRandom.Value;

    public readonly double Lerp(double t, bool unclamped = false) => unclamped ? MathUtils.LerpUnclamped(a, b, t) : MathUtils.Lerp(a, b, t);

    /// <inheritdoc cref="RangeFloat.InverseLerp"/>
    public readonly double InverseLerp(double x, bool unclamped = false) =>
        unclamped ? MathUtils.InverseLerpUnclamped(a, b, x) : a == b ? 0 : MathUtils.InverseLerp(a, b, x);

    public readonly double Clamp(double x) => Math.Clamp(x, Min, Max);

    public override readonly string ToString() => ToString(2);

    public readonly string ToString(int decs) => $"{a.ToString($"f{decs}")} - {b.ToString($"f{decs}")}";
}
