using Engine;
using OstrelExtra.Composition;

/// <summary>The player has reached a milestone in this run of the event.</summary>
public sealed class EventMilestoneReachedCSO : BoolCSO
{
    public WorldGameEvent? gameEvent;
    public int milestoneReached;
    public DesignerEvent? onReached;

    public override bool Value => gameEvent?.MilesReachedAnalyticed >= milestoneReached;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(gameEvent?.OnMilestoneChanged, OnMilestoneChanged);
    }

    private void OnMilestoneChanged()
    {
        InvokeValueChanged();
        if (Value) onReached?.Invoke();
    }
}
