/*
 * Starts a child cooldown that lasts for a preset duration, cut short at the next start of a day.
 * The child CooldownUntilTimeCSO is fetched on waking up and holds the running time, so neither
 * start method may be called before that.
 */
using OstrelExtra.Composition;
using Varrow;

namespace Shop;

/// <summary>The pause until something can be had again. It never goes beyond the end of the day.</summary>
public sealed class PresetDurationCooldownTimerCSO : ComposedSO
{
    private const double SecsInDay = 86400;

    public TimeSpanPicker waitingDuration = 28800;

    /// <summary>When a day begins.</summary>
    public TimeSpanPicker waitingUntilTimeOfDay = 0;

    public CooldownUntilTimeCSO Time { get; private set; } = null!;

    public bool IsReady => !Time.IsCoolingDown;

    protected override bool DoHasPersistentData => false;

    public void StartTimer() => StartFor(Math.Min(waitingDuration.Seconds, GetWaitingDurationToTimeOfDay(ComposableCommons.CurrentTime)));

    public void StartTimerToTimeOfNextDay() => StartFor(GetWaitingDurationToTimeOfDay(ComposableCommons.CurrentTime));

    public double GetWaitingDurationToTimeOfDay(double now)
    {
        // With a day starting at 0 and now at 160000, start is 86400, already past, so the next is
        // 172800 and 12800 seconds remain. StartTimer then picks 12800 over the preset 28800.
        double start = Math.Floor(now / SecsInDay) * SecsInDay + waitingUntilTimeOfDay.Seconds;
        return (start < now ? start + SecsInDay : start) - now;
    }

    protected override void DoWakeUp()
    {
        Time = RequireChild<CooldownUntilTimeCSO>();
        base.DoWakeUp();
    }

    private void StartFor(double seconds) => Time.SetUntilTimeFromNow(seconds);
}
