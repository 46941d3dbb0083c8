namespace OstrelExtra.Composition;

internal static class Countdown
{
    /// <summary>Seconds until a view writes the time anew: often enough for none to be skipped.</summary>
    public const float Interval = 0.25f;
}

/// <summary>Shows a time, and how it passes: bindings with <c>on=time</c> read it anew all the time.</summary>
public abstract class ATimerView<T> : ValueCSOView<T>, IIntervalUpdatee where T : ValueCSO
{
    void IIntervalUpdatee.DoUpdateInterval(Updater.IntervalUpdate entry) => TriggerChanged("time");

    protected override void OnSetup()
    {
        base.OnSetup();
        Updater.RegisterInterval(this, Countdown.Interval, realtime: true);
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        Updater.UnregisterInterval(this);
    }
}

/// <summary>Shows how long something still takes.</summary>
public sealed class CooldownUntilTimeCSOView : ATimerView<CooldownUntilTimeCSO>
{
    public bool IsCoolingDown => Data?.IsCoolingDown ?? false;

    public double CooldownUntilTime => Data?.CooldownUntilTime ?? 0;

    /// <summary>In seconds.</summary>
    public double CooldownRemainTime => IsCoolingDown ? Math.Max(0, CooldownUntilTime - ComposableCommons.CurrentTime) : 0;
}

/// <summary>Shows how far a moment is away, in seconds.</summary>
public sealed class TargetTimeCSOView : ATimerView<TargetTimeCSO>
{
    public double TargetTime => Data?.TargetTime ?? 0;

    public double CurrentTime => Data?.CurrentTime ?? 0;

    public double TimeToTarget => TargetTime - CurrentTime;

    public double TimeFromTarget => CurrentTime - TargetTime;

    public bool IsBeforeTarget => CurrentTime < TargetTime;

    public bool IsAfterTarget => CurrentTime > TargetTime;
}
