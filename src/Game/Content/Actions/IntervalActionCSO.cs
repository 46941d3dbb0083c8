using OstrelExtra.Times;
using Varrow;

namespace OstrelExtra.Composition;

/// <summary>Happens again and again. What the player has missed happens at the next start, once or as often as it was missed.</summary>
public class IntervalActionCSO : ATimedActionCSO
{
    /// <summary>For <see cref="IntervalMode.FromStartTime"/>.</summary>
    public TimePicker startTime = new();
    public TimeSpanPicker interval = new();
    public IntervalMode intervalMode;

    /// <summary>Makes up for each interval that was missed.</summary>
    public bool triggerInBetweens;

    public enum IntervalMode
    {
        /// <summary>Acts at fixed times: each midnight, say.</summary>
        FromStartTime = 0,

        /// <summary>When the interval has passed since the last time.</summary>
        FromLastTime = 1,
    }

    /// <summary>0 if it has never happened.</summary>
    [field: SavedMoment("LastActionTime")] public double LastActionTime { get; private set; }

    public virtual double IntervalSecs => interval.Seconds;

    public double StartTimeValue => startTime.GetTimeAsSecondFromEpoch();

    /// <summary>Starts the interval anew, from this moment.</summary>
    public void ResetActionTime()
    {
        LastActionTime = CurrentTime;
        UpdateTime();
    }

    protected override void CheckTime()
    {
        if (CurrentTime < NextActionTime) return;
        int count = triggerInBetweens && LastActionTime > 0 && IntervalSecs > 0
            ? (int)Math.Max(1, (CurrentTime - LastActionTime) / IntervalSecs)
            : 1;
        ResetActionTime();
        for (int i = 0; i < count; i++) TriggerAction();
    }

    protected override void DoResume()
    {
        base.DoResume();
        UpdateTime();
    }

    private void UpdateTime() => NextActionTime = intervalMode switch
    {
        IntervalMode.FromLastTime => LastActionTime + IntervalSecs,
        IntervalMode.FromStartTime =>
            StartTimeValue + IntervalSecs * (Math.Floor((LastActionTime - StartTimeValue) / IntervalSecs) + 1),
        _ => NextActionTime,
    };
}
