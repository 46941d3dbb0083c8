using Engine;

namespace Varrow;

/// <summary>Periods of one length that follow each other, such as days: knows when the current one began and when it ends.</summary>
public sealed class TimerHandler
{
    /// <summary>By the clock that nobody can set. Until it runs, there is no checkpoint.</summary>
    public readonly bool ServerTime;

    /// <summary>Periods begin with a day, an hour or a minute of the player's clock.</summary>
    public readonly bool TimeAlign;

    /// <summary>Seconds.</summary>
    public readonly double Duration;

    /// <param name="checkpoint">Up to 1, there is none yet, and the current time is taken.</param>
    public TimerHandler(bool serverTime, bool timeAlign, double duration, double checkpoint)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(duration);
        (ServerTime, TimeAlign, Duration) = (serverTime, timeAlign, duration);
        if (checkpoint > 1) CheckPoint = checkpoint;
        else AutoCheckPoint();
    }

    /// <summary>When the current period began.</summary>
    public double? CheckPoint { get; set; }

    /// <summary>The clock has come to run, and the first period with it.</summary>
    public event Action<TimerHandler>? CheckPointSynced;

    public bool Synced => !ServerTime || Clock.Synced;

    public double CurrentSeconds => ServerTime ? Clock.CurrentServerSeconds : TimeUtils.CurrentSeconds;

    /// <summary>Below 0 when the period is over.</summary>
    public double Remaining => (CheckPoint ?? 0) + Duration - CurrentSeconds;

    private static TimeController Clock => TimeController.Instance;

    /// <param name="now">Begins a period at once. Otherwise they go on as they did, however many have passed.</param>
    public void UpdateCheckPoint(bool now)
    {
        if (!Synced) Logger.Error<TimerHandler>("Update CheckPoint when !Sync");
        double current = CurrentSeconds;
        if (now) CheckPoint = Aligned(current);
        else if (CheckPoint is not { } begin || begin >= current) CheckPoint = (CheckPoint ?? current) - Duration;
        else CheckPoint = begin + (Math.Ceiling((current - begin) / Duration) - 1) * Duration;
    }

    /// <summary>Stops waiting for the clock.</summary>
    public void TearDown() => Clock.Changed -= OnClockChanged;

    private void AutoCheckPoint()
    {
        if (!ServerTime) CheckPoint = Aligned(CurrentSeconds);
        else if (Synced) TakeServerCheckPoint();
        else
        {
            Logger.Log<TimerHandler>("Server Time not Synced. Wait for it...");
            Clock.OptionalSynchronize();
            Clock.Changed += OnClockChanged;
        }
    }

    private void OnClockChanged(TimeController clock)
    {
        if (!clock.Synced) return;
        TearDown();
        if (CheckPoint is null or < 1) TakeServerCheckPoint();
    }

    private void TakeServerCheckPoint()
    {
        CheckPoint = Aligned(CurrentSeconds);
        Logger.Log<TimerHandler>("Server Time Synced. CheckPoint {0} ({1})", CheckPoint, Clock.GetLocalTime(CheckPoint.Value));
        CheckPointSynced?.Invoke(this);
    }

    private double Aligned(double seconds)
    {
        if (!TimeAlign) return seconds;
        DateTime now = WallClock.Now;
        return seconds - Duration switch
        {
            > 23 * 3600 => TimeUtils.DayOffset(now),
            > 3600 => TimeUtils.HourOffset(now),
            _ => TimeUtils.MinuteOffset(now),
        };
    }
}
