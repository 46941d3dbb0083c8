namespace Engine;

/// <summary>A colour on its way to another. It is worked out when asked for, so nothing has to run in between.</summary>
internal readonly struct Fade
{
    private readonly Color _from, _to;
    private readonly double _start;
    private readonly float _seconds;
    private readonly bool _realTime;

    public Fade(Color from, Color to, float seconds, bool realTime)
    {
        (_from, _to, _seconds, _realTime) = (from, to, seconds, realTime);
        _start = Clock;
    }

    public static Fade None => new(Color.White, Color.White, 0, false);

    public Color Now => _seconds <= 0 ? _to : Color.Lerp(_from, _to, (float)((Clock - _start) / _seconds));

    private double Clock => _realTime ? FrameTime.RealSeconds : FrameTime.Seconds;
}
