namespace Engine;

/// <summary>A point of a curve. Without a slope, the curve runs smoothly through it.</summary>
public record struct CurveKey(float Time, float Value, float? Slope = null);

/// <summary>A number that changes with time. Before its first key and after its last it keeps their values.</summary>
public sealed class Curve
{
    [DeclaredOnly]
    public Curve(params IEnumerable<CurveKey> keys) { }

    [DeclaredOnly]
    public IReadOnlyList<CurveKey> Keys => [];

    /// <summary>The time of the last key.</summary>
    [DeclaredOnly]
    public float Length => 0;

    [DeclaredOnly]
    public float At(float time) => 0;
}
