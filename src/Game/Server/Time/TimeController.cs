using Engine;

namespace Varrow;

/// <summary>The game's clock. It runs on by itself, so that nobody gains by setting the device's.</summary>
public sealed class TimeController
{
    private static TimeController? _instance;

    private readonly double _start = TimeUtils.CurrentSecondsUtc - FrameTime.RealSeconds;

    static TimeController() => RunReset.Register(() => _instance = null);

    private TimeController() { }

    /// <summary>At the end of every attempt, whether it succeeded or not.</summary>
    [DeclaredOnly]
    public event Action<TimeController>? Changed { add { } remove { } }

    public static TimeController Instance => _instance ??= new();

    [DeclaredOnly]
    public bool Synced => false;

    public double CurrentServerSecondsSinceEpoch => _start + FrameTime.RealSeconds;

    /// <summary>Since the year 1.</summary>
    public double CurrentServerSeconds => CurrentServerSecondsSinceEpoch + DateTime.UnixEpoch.Ticks / (double)TimeSpan.TicksPerSecond;

    [DeclaredOnly]
    public DateTime GetLocalTime(double serverSeconds) => default;

    [DeclaredOnly]
    public void Synchronize() { }

    /// <summary>Only if the last attempt failed.</summary>
    [DeclaredOnly]
    public void OptionalSynchronize() { }
}
