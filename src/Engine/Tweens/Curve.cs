namespace Engine;

/// <summary>A point of a curve. Without a slope, the curve runs smoothly through it.</summary>
public record struct CurveKey(float Time, float Value, float? Slope = null)
{
    public float Time = Time;
    public float Value = Value;
    public float? Slope = Slope;
}

/// <summary>A number that changes with time. Before its first key and after its last it keeps their values.</summary>
public sealed class Curve
{
    [Authored] private CurveKey[] _keys = [];
    private Piece[]? _pieces;

    private Curve() { }

    public Curve(params IEnumerable<CurveKey> keys) => _keys = [.. keys.OrderBy(k => k.Time)];

    public IReadOnlyList<CurveKey> Keys => _keys;

    /// <summary>The time of the last key.</summary>
    public float Length => _keys.Length == 0 ? 0 : _keys[^1].Time;

    public float At(float time)
    {
        Piece[] pieces = _pieces ??= Cut(isClosed: false);
        if (pieces.Length == 0) return 0;
        int at = 0;
        while (at + 1 < pieces.Length && pieces[at + 1].Start <= time) at++;
        return pieces[at].At(MathF.Max(time, pieces[0].Start));
    }

    /// <summary>Lets the curve run as smoothly from its end to its beginning as anywhere else, if the two are level.</summary>
    internal Curve Closed()
    {
        _pieces = Cut(isClosed: _keys.Length > 2 && _keys[0].Value == _keys[^1].Value);
        return this;
    }

    /// <summary>From one key to the next, as a cubic; the last one is flat.</summary>
    private readonly record struct Piece(float Start, float Value, float Slope, float Bend, float Twist)
    {
        public float At(float time)
        {
            time -= Start;
            return Value + time * (Slope + time * (Bend + time * Twist));
        }
    }

    private Piece[] Cut(bool isClosed)
    {
        int last = _keys.Length - 1;
        Piece[] pieces = new Piece[_keys.Length];
        for (int i = 0; i < last; i++)
        {
            CurveKey from = _keys[i], to = _keys[i + 1];
            float span = to.Time - from.Time, climb = Climb(i), start = SlopeAt(i), end = SlopeAt(i + 1);
            pieces[i] = span <= 0
                ? new(from.Time, from.Value, 0, 0, 0)
                : new(from.Time, from.Value, start, (3 * climb - 2 * start - end) / span, (start + end - 2 * climb) / (span * span));
        }
        if (last >= 0) pieces[last] = new(_keys[last].Time, _keys[last].Value, 0, 0, 0);
        return pieces;

        float SlopeAt(int key)
        {
            if (_keys[key].Slope is { } given) return given;
            if (key > 0 && key < last) return Through(Climb(key - 1), Climb(key));
            return isClosed ? Through(Climb(last - 1), Climb(0)) : Climb(key == 0 ? 0 : last - 1);
        }

        float Climb(int key)
        {
            float span = _keys[key + 1].Time - _keys[key].Time;
            return span <= 0 ? 0 : (_keys[key + 1].Value - _keys[key].Value) / span;
        }

        // The harmonic mean never overshoots a key; at a peak the curve is level.
        static float Through(float before, float after) => before * after <= 0 ? 0 : 2 * before * after / (before + after);
    }
}
