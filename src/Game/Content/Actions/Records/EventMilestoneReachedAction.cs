/// <summary>Each milestone of a live event has a record of its own, in order.</summary>
public sealed class EventMilestoneReachedAction(int reachedMilestoneIndex, WorldGameEvent gameEvent) : IAction
{
    public int ReachedMilestoneIndex => reachedMilestoneIndex;

    public WorldGameEvent GameEvent => gameEvent;
}
