using OstrelExtra.Composition;

/// <summary>How many milestones of an event are reached.</summary>
public sealed class WorldGameEvent_MilestoneValueCSO : IntCSO
{
    public WorldGameEvent? worldGameEvent;

    public override int Value => worldGameEvent?.CurrMileIndex ?? -1;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(worldGameEvent?.OnMilestoneChanged, InvokeValueChanged);
    }
}
