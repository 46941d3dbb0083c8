namespace Engine;

public record struct GradientKey(float Time, Color Color);

/// <summary>A colour that changes from time 0 to 1.</summary>
public sealed class Gradient
{
    [DeclaredOnly]
    public Gradient(params IEnumerable<GradientKey> keys) { }

    [DeclaredOnly]
    public IReadOnlyList<GradientKey> Keys => [];

    [DeclaredOnly]
    public Color At(float time) => default;
}
