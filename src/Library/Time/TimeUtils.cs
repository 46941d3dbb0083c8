using Engine;

/// <summary>
/// The clock of the wall in ticks and seconds since 1970, by the local time or the world's. A tick is 100 nanoseconds.
/// </summary>
public static partial class TimeUtils
{
    public static readonly DateTime Epoch = new(1970, 1, 1, 0, 0, 0, DateTimeKind.Local);
    public static readonly DateTime EpochUtc = DateTime.UnixEpoch;

    private static double _cachedAt = double.NaN;
    private static long _currentTicks, _currentTicksUtc;

    static TimeUtils() => RunReset.Register(() => _cachedAt = double.NaN);

    public static long CurrentTicks => DateTimeToTicks(WallClock.Now);

    public static double CurrentSeconds => TicksToSeconds(CurrentTicks);

    public static long CurrentTicksUtc => DateTimeUTCToTicks(WallClock.UtcNow);

    public static double CurrentSecondsUtc => TicksToSeconds(CurrentTicksUtc);

    /// <summary>The fast ones stand still within a frame. They are for whoever asks in every one.</summary>
    public static long CurrentTicks_Fast => Cached(ref _currentTicks);

    public static double CurrentSeconds_Fast => TicksToSeconds(CurrentTicks_Fast);

    public static long CurrentTicksUtc_Fast => Cached(ref _currentTicksUtc);

    public static double CurrentSecondsUtc_Fast => TicksToSeconds(CurrentTicksUtc_Fast);

    /// <summary>The seconds from now to the end of the local day.</summary>
    public static double TillMidnightTime => TimeSpan.SecondsPerDay - DayOffset(WallClock.Now);

    /// <summary>Brings the fast times up to date within the frame.</summary>
    public static void CacheCurrentTime()
    {
        _cachedAt = FrameTime.RealSeconds;
        (_currentTicks, _currentTicksUtc) = (CurrentTicks, CurrentTicksUtc);
    }

    private static long Cached(ref long ticks)
    {
        if (_cachedAt != FrameTime.RealSeconds) CacheCurrentTime();
        return ticks;
    }
}
