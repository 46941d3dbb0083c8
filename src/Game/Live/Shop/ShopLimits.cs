using Engine;
using IAAConfig;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow;

namespace Shop;

/// <summary>Limits how often a day the player can have something, with a pause in between.</summary>
public sealed class CommonDailyCountLimiterCSO : ComposedSO
{
    /// <summary>How many the player has had today.</summary>
    [Needed] public VariableDoubleCSO dailyCountCso = null!;

    /// <summary>How many the player can still have today.</summary>
    [Needed] public RemainingCSO remainingCso = null!;

    [Needed] public PresetDurationCooldownTimerCSO timer = null!;

    /// <summary>Triggered by a new day. Without it, the limit holds for good.</summary>
    public ActionCSO? dailyResetAction;

    /// <summary>A new factory begins the day anew.</summary>
    public bool resetAfterPrestige;

    public CallbackList<CommonDailyCountLimiterCSO> OnCanChangeDailyCountChanged { get; set; } = new();

    public RemainingCSO RemainingCSO => remainingCso;

    public CooldownUntilTimeCSO CooldownUntilTime => timer.Time;

    /// <summary>The player can have one now.</summary>
    [field: Reset] public bool CanChangeDailyCount { get; private set; }

    public void IncreaseDailyCount(double amount)
    {
        dailyCountCso.AddCurrentValue(amount);
        if (remainingCso.RemainingValue > 0) timer.StartTimer();
        else timer.StartTimerToTimeOfNextDay();
        Check();
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(dailyResetAction?.OnActionTriggered, OnNewDay);
        Listen(timer.Time.OnCooldownChanged, Check);
        Listen(World.OnPrestiged, OnPrestiged);
        Check();
    }

    private void Check()
    {
        bool can = remainingCso.RemainingValue > 0 && timer.IsReady;
        if (can == CanChangeDailyCount) return;
        CanChangeDailyCount = can;
        OnCanChangeDailyCountChanged.Invoke(this);
    }

    private void OnNewDay(ActionCSO action)
    {
        dailyCountCso.SetCurrentValue(0);
        Check();
    }

    private void OnPrestiged()
    {
        if (resetAfterPrestige)
        {
            dailyCountCso.SetCurrentValue(0);
            timer.Time.ClearUntilTime();
        }
        // The new factory may have ended the pause, but not the day.
        else if (remainingCso.RemainingValue <= 0) timer.StartTimerToTimeOfNextDay();
        Check();
    }
}

/// <summary>The pause until something can be had again.</summary>
public sealed class PresetDurationCooldownTimerCSO : ComposedSO
{
    public TimeSpanPicker waitingDuration = 28800;

    /// <summary>The wait for players who need no videos; 0 if it is the same as for others.</summary>
    public TimeSpanPicker adFreeWaitingDuration = 0;

    /// <summary>The time of day at which the next one comes.</summary>
    public TimeSpanPicker waitingUntilTimeOfDay = 0;

    /// <summary>It never goes beyond that time. Otherwise it is as long as it says.</summary>
    public bool endsWithDay = true;

    /// <summary>A new factory ends it.</summary>
    public bool resetTimeAfterPrestige;

    public IAAConfigInterceptorSO? iaaInterceptor_WaitingDuration;

    public CooldownUntilTimeCSO Time { get; private set; } = null!;

    public bool IsReady => !Time.IsCoolingDown;

    private double WaitingSeconds
    {
        get
        {
            double seconds = World.AdFree && adFreeWaitingDuration.Seconds > 0 ? adFreeWaitingDuration.Seconds : waitingDuration.Seconds;
            return iaaInterceptor_WaitingDuration?.InterceptValue(seconds) ?? seconds;
        }
    }

    public void StartTimer() => Time.SetUntilTimeFromNow(
        endsWithDay ? Math.Min(WaitingSeconds, GetWaitingDurationToTimeOfDay(GameplayStatics.CurrentTime)) : WaitingSeconds);

    public void StartTimerToTimeOfNextDay() => Time.SetUntilTimeFromNow(GetWaitingDurationToTimeOfDay(GameplayStatics.CurrentTime));

    public double GetWaitingDurationToTimeOfDay(double now)
    {
        double start = Math.Floor(now / TimeSpan.SecondsPerDay) * TimeSpan.SecondsPerDay + waitingUntilTimeOfDay.Seconds;
        return (start < now ? start + TimeSpan.SecondsPerDay : start) - now;
    }

    protected override void DoWakeUp()
    {
        Time = RequireChild<CooldownUntilTimeCSO>();
        base.DoWakeUp();
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(World.OnPrestiged, OnPrestiged);
    }

    private void OnPrestiged()
    {
        if (resetTimeAfterPrestige) Time.ClearUntilTime();
    }
}
