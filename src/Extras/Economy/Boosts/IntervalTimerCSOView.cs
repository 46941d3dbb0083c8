using OstrelExtra.Composition;

public sealed class IntervalTimerCSOView : ATimerView<IntervalTimerCSO>
{
    public bool IsRunning => Data?.Value ?? false;

    /// <summary>How much of the time is over, from 0 to 1.</summary>
    public float TimerProgress => Data is { DurationSeconds: > 0 } timer ? (float)(1 - timer.RemainingSeconds / timer.DurationSeconds) : 1;
}
