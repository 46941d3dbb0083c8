namespace OstrelExtra.Composition;

/// <summary>Counts down to the next time.</summary>
public sealed class IntervalActionCSOView : ActionCSOView<IntervalActionCSO>, IIntervalUpdatee
{
    public double NextActionTime => Composable?.NextActionTime ?? 0;

    /// <summary>In seconds.</summary>
    public double TimeToNextAction => Math.Max(0, NextActionTime - ComposableCommons.CurrentTime);

    void IIntervalUpdatee.DoUpdateInterval(Updater.IntervalUpdate entry) => TriggerChanged_Dynamic();

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        Updater.UnregisterInterval(this);
        Updater.RegisterInterval(this, Countdown.Interval, realtime: true);
    }

    protected override void DoPreTearDown()
    {
        Updater.UnregisterInterval(this);
        base.DoPreTearDown();
    }
}
