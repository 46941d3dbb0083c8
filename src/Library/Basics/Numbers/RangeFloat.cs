using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>What lies between two ends, in either order.</summary>
public record struct RangeFloat(float a, float b)
{
    public float a = a;
    public float b = b;

    public readonly float Min => Math.Min(a, b);
    public readonly float Max => Math.Max(a, b);
    public readonly float Avg => (a + b) / 2;

    /// <summary>A random number of the range, ends included.</summary>
    public readonly float Rnd => GameRandom.Range(Min, Max);

    public readonly float Lerp(float t, bool unclamped = false) => a + (b - a) * (unclamped ? t : Math.Clamp(t, 0, 1));

    /// <summary>
    /// How far a number lies on the way from the first end to the second. Only when clamped do equal ends have an answer.
    /// </summary>
    public readonly float InverseLerp(float x, bool unclamped = false) =>
        unclamped ? MathUtils.InverseLerpUnclamped(a, b, x) : MathUtils.Map(a, b, x, 0, 1);

    public readonly float Clamp(float x) => Math.Clamp(x, Min, Max);

    public readonly double ClampDouble(double d) => Math.Clamp(d, Min, Max);

    public override readonly string ToString() => ToString(2);

    public readonly string ToString(int decs) => $"{a.ToString($"f{decs}")} - {b.ToString($"f{decs}")}";
}
