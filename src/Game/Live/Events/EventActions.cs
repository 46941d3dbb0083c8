using Varrow.Idle;

public sealed class OpenEventLeaderboardAction : WorldAction
{
    public static OpenEventLeaderboardAction GetReusable(World world) => Get<OpenEventLeaderboardAction>(world);
}

/// <summary>The player has reached a milestone of a live event. If there are several, each is told, in order.</summary>
public sealed class EventMilestoneReachedAction(int reachedMilestoneIndex, WorldGameEvent gameEvent) : IAction
{
    public int ReachedMilestoneIndex => reachedMilestoneIndex;

    public WorldGameEvent GameEvent => gameEvent;
}
