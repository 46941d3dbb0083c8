using KZRA.Core.MVC;

namespace OstrelExtra.Composition;

/// <summary>Counts down to an action that was put off: bindings with <c>on=time</c> follow.</summary>
public sealed class DelayActionCSOView : View<DelayActionCSO>
{
    public double NextActionTime => Data?.NextActionTime ?? 0;

    /// <summary>In seconds.</summary>
    public double Remaining => Math.Max(0, NextActionTime - GameplayStatics.CurrentTime);

    protected override void Follow(DelayActionCSO data)
    {
        Listen(Countdown.Ticks, () => TriggerChanged("time"));
    }
}
