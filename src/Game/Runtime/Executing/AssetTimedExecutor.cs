using Brackwen.Updating;
using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using Varrow;

namespace Brackwen.ExecutingFeature;

public interface ITimedExecutor
{
    CallbackList<ITimedExecutor> OnExecuted { get; set; }

    /// <summary>In seconds.</summary>
    INumber RemainingTimeToExecute { get; }
}

/// <summary>Has things done again and again, by the clock. What the player has missed happens once at the next start.</summary>
public sealed class AssetTimedExecutor : AssetExecutor, ITimedExecutor
{
    /// <summary>For all of them; the shared phase of one second may be their trigger phase too.</summary>
    private static readonly UpdatePhase IndependentRefreshTimeUpdatePhase =
        UpdatePhase.Create(Updating.UpdateType.Normal, false, UpdatePhase.IntervalType.Second, 1);

    /// <summary>How often it looks at the clock.</summary>
    public TriggerUpdatePhase triggerUpdatePhase = TriggerUpdatePhase.Every1Second;
    public NextTimeModes nextTimeMode;

    /// <summary>For <see cref="NextTimeModes.FromStartTimeByInterval"/>.</summary>
    public DateTimePicker startTime = new();
    public TimeSpanPicker interval = new();

    private readonly BasicNumber _remainingTimeToExecute = new();
    private int _functionalFromFrame;
    [SavedMoment("lastTime")] private double _lastTime;
    [SavedMoment("nextTime")] private double _nextTime;

    public enum NextTimeModes
    {
        /// <summary>When the interval has passed since the last time.</summary>
        FromExecuteTime = 0,

        /// <summary>Runs at fixed times: every full hour, say.</summary>
        FromStartTimeByInterval = 1,
    }

    public CallbackList<ITimedExecutor> OnExecuted { get; set; } = new();

    public INumber RemainingTimeToExecute => _remainingTimeToExecute;

    protected override void DoResume()
    {
        base.DoResume();
        _functionalFromFrame = FrameTime.Frame + 1;
        RefreshRemainingTime();
        Listen(GameServices.UpdateService.Every(triggerUpdatePhase.ToPhase()), FireIfDue);
        Listen(GameServices.UpdateService.Every(IndependentRefreshTimeUpdatePhase), RefreshRemainingTime);
    }

    private void FireIfDue()
    {
        if (GameplayStatics.CurrentTime > _nextTime && FrameTime.Frame >= _functionalFromFrame) Fire();
    }

    private void Fire()
    {
        BeginInterval();
        RefreshRemainingTime();
        ExecuteAll();
        OnExecuted.Invoke(this);
    }

    private void BeginInterval()
    {
        double now = GameplayStatics.CurrentTime, from = now, start = startTime.Seconds, seconds = interval.Seconds;
        if (nextTimeMode == NextTimeModes.FromStartTimeByInterval) from = start + seconds * Math.Floor((now - start) / seconds);
        (_lastTime, _nextTime) = (now, from + seconds);
    }

    private void RefreshRemainingTime() => _remainingTimeToExecute.SetValue(Math.Max(0, _nextTime - GameplayStatics.CurrentTime));
}
