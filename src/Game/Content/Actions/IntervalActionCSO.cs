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
        /// <summary>At fixed times: each midnight, say.</summary>
        FromStartTime = 0,

        /// <summary>When the interval has passed since the last time.</summary>
        FromLastTime = 1,
    }

    /// <summary>0 if it has never happened.</summary>
    [field: Saved("LastActionTime")] public double LastActionTime { get; private set; }

    public virtual double IntervalSecs => interval.Seconds;

    public double StartTimeValue => startTime.GetTimeAsSecondFromEpoch();

    /// <summary>The interval begins now.</summary>
    public void ResetActionTime()
    {
        LastActionTime = CurrentTime;
        UpdateTime();
    }

    protected override void CheckTime()
    {
        double now = CurrentTime;
        // The clock was wrong and has been put right: nobody waits for a day that is far off.
        if (now < LastActionTime) ResetActionTime();
        if (now < NextActionTime) return;
        int count = triggerInBetweens && LastActionTime > 0 && IntervalSecs > 0
            ? (int)Math.Max(1, (now - LastActionTime) / IntervalSecs)
            : 1;
        ResetActionTime();
        for (int i = 0; i < count; i++) TriggerAction();
    }

    protected override void ResetTime()
    {
        base.ResetTime();
        LastActionTime = 0;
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
