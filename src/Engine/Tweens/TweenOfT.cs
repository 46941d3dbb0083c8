namespace Engine;

/// <summary>A tween between two values of a kind.</summary>
public sealed class Tween<T> : Tween where T : struct
{
    private readonly Mixing<T> _mixing;
    private readonly Func<T> _get;
    private readonly Action<T> _set;
    private T _to, _first, _last;
    private T? _from;
    private bool _isRelative;
    private Ease _ease = Engine.Ease.OutQuad;
    private Curve? _curve;

    internal Tween(Mixing<T> mixing, Func<T> get, Action<T> set, T to, float duration)
    {
        (_mixing, _get, _set, _to) = (mixing, get, set, to);
        Duration = duration;
    }

    public Tween<T> Ease(Ease ease)
    {
        _ease = ease;
        _curve = null;
        return this;
    }

    /// <summary>Eased by a curve over the times 0 to 1, whose value 1 is the tween's end.</summary>
    public Tween<T> Ease(Curve curve)
    {
        _curve = curve;
        return this;
    }

    /// <summary>Starts from this value, and stands there at once, instead of where things are when the tween begins.</summary>
    public Tween<T> From(T value)
    {
        _from = value;
        _set(value);
        return this;
    }

    /// <summary>The end is counted from the start.</summary>
    public Tween<T> Relative()
    {
        _isRelative = true;
        return this;
    }

    /// <summary>Runs anew to another end, delay included, from where things are by then; in another duration if one is given.</summary>
    public Tween<T> To(T end, float? duration = null)
    {
        _to = end;
        Duration = duration ?? Duration;
        Forget();
        Restart();
        return this;
    }

    private protected override void Begin()
    {
        _first = _from ?? _get();
        _last = _isRelative ? _mixing.Add(_first, _to) : _to;
    }

    private protected override void Move(int loop, float time)
    {
        float part = Duration > 0 ? time / Duration : 1;
        if (LoopKind == LoopKind.Swing && loop % 2 != 0) part = 1 - part;
        part = _curve?.At(part) ?? _ease.At(part);
        if (LoopKind == LoopKind.Grow) part += loop;
        _set(_mixing.Mix(_first, _last, part));
    }

    private protected override void Return() => _set(_first);
}
