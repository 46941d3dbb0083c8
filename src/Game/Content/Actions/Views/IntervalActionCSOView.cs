namespace OstrelExtra.Composition;

public sealed class IntervalActionCSOView : ActionCSOView<IntervalActionCSO>
{
    public double NextActionTime => Composable?.NextActionTime ?? 0;

    /// <summary>In seconds.</summary>
    public double TimeToNextAction => Math.Max(0, NextActionTime - ComposableCommons.CurrentTime);
}
