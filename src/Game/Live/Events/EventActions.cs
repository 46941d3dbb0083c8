using Varrow.Idle;

public sealed class OpenEventLeaderboardAction : WorldAction
{
    public static OpenEventLeaderboardAction GetReusable(World world) => Get<OpenEventLeaderboardAction>(world);
}

/// <summary>Each milestone of a live event has a record of its own, in order.</summary>
public sealed class EventMilestoneReachedAction(int reachedMilestoneIndex, WorldGameEvent gameEvent) : IAction
{
    public int ReachedMilestoneIndex => reachedMilestoneIndex;

    public WorldGameEvent GameEvent => gameEvent;
}
