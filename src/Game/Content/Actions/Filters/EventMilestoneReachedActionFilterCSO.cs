namespace OstrelExtra.Composition;

/// <summary>Accepts a certain milestone of live events.</summary>
public sealed class EventMilestoneReachedActionFilterCSO : ActionFilterCSO
{
    /// <summary>Any, if left out.</summary>
    public List<WorldGameEvent> gameEvents = [];
    public int milestoneReached;

    protected override bool SelfAcceptAction(IAction action) => action is EventMilestoneReachedAction reached
        && reached.ReachedMilestoneIndex == milestoneReached
        && (gameEvents.Count == 0 || gameEvents.Contains(reached.GameEvent));
}
