namespace Engine;

public record struct GradientKey(float Time, Color Color)
{
    public float Time = Time;
    public Color Color = Color;
}

/// <summary>A colour that changes from time 0 to 1.</summary>
public sealed class Gradient
{
    [Authored] private GradientKey[] _keys = [];

    private Gradient() { }

    public Gradient(params IEnumerable<GradientKey> keys) => _keys = [.. keys.OrderBy(k => k.Time)];

    public IReadOnlyList<GradientKey> Keys => _keys;

    /// <summary>White if the gradient has no colour at all.</summary>
    public Color At(float time)
    {
        if (_keys.Length == 0) return Color.White;
        int next = 0;
        while (next < _keys.Length && _keys[next].Time <= time) next++;
        if (next == 0) return _keys[0].Color;
        GradientKey from = _keys[next - 1];
        if (next == _keys.Length) return from.Color;
        return Color.LerpUnclamped(from.Color, _keys[next].Color, (time - from.Time) / (_keys[next].Time - from.Time));
    }
}
