namespace Engine;

/// <summary>
/// The date and the time of day. In a window they are the computer's; without one they go on with the frames, so that a
/// test can let a day pass.
/// </summary>
public static class WallClock
{
    private static DateTime _start;

    static WallClock()
    {
        _start = DateTime.UtcNow;
        RunReset.Register(() => (_start, Source) = (DateTime.UtcNow, null));
    }

    /// <summary>Where the time comes from in place of the frames, for one run.</summary>
    public static Func<DateTime>? Source { get; set; }

    /// <summary>Setting it moves nothing but this clock.</summary>
    public static DateTime UtcNow
    {
        get => Source?.Invoke() ?? _start.AddSeconds(FrameTime.RealSeconds);
        set
        {
            // Whoever was asked before answers by the time of then.
            WebRequest.SendAll();
            if (Source is { } source)
            {
                TimeSpan ahead = value.ToUniversalTime() - source();
                Source = () => source() + ahead;
            }
            else _start = value.ToUniversalTime().AddSeconds(-FrameTime.RealSeconds);
        }
    }

    public static DateTime Now => UtcNow.ToLocalTime();

    /// <summary>Snow lies, as the player's calendar has it.</summary>
    public static bool IsWinter => Now.Month is 12 or 1 or 2;
}
