using Varrow.Idle;

public sealed class OpenEventLeaderboardAction : WorldAction
{
    public static OpenEventLeaderboardAction GetReusable(World world) => Get<OpenEventLeaderboardAction>(world);
}

/// <summary>Tells that the player has reached a milestone of a live event. There is one action for each milestone, in order.</summary>
public sealed class EventMilestoneReachedAction(int reachedMilestoneIndex, WorldGameEvent gameEvent) : IAction
{
    public int ReachedMilestoneIndex => reachedMilestoneIndex;

    public WorldGameEvent GameEvent => gameEvent;
}
