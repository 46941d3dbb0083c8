using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>The whole numbers between two ends, in either order.</summary>
public record struct RangeInteger(int a, int b)
{
    public int a = a;
    public int b = b;

    public readonly int Min => Math.Min(a, b);
    public readonly int Max => Math.Max(a, b);

    /// <inheritdoc cref="RangeFloat.Rnd"/>
    public readonly int Rnd => GameRandom.Range(Min, Max + 1);

    /// <summary>The nearest whole number; halves go to the even one.</summary>
    public readonly int Lerp(float t) => (int)MathF.Round(a + (b - a) * Math.Clamp(t, 0, 1));

    /// <summary>How far a number lies on the way from the first end to the second, 0 to 1.</summary>
    public readonly float InverseLerp(float x) => MathUtils.Map(a, b, x, 0, 1);

    public readonly float Clamp(float x) => Math.Clamp(x, Min, Max);

    public override readonly string ToString() => $"{a} - {b}";
}
