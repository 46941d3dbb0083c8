namespace OstrelExtra.Composition;

/// <summary>Counts down to the next time.</summary>
public sealed class IntervalActionCSOView : ActionCSOView<IntervalActionCSO>
{
    public double NextActionTime => Composable?.NextActionTime ?? 0;

    /// <summary>In seconds.</summary>
    public double TimeToNextAction => Math.Max(0, NextActionTime - GameplayStatics.CurrentTime);

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        Listen(Countdown.Ticks, TriggerChanged_Dynamic);
    }
}
