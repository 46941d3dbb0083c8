using Varrow.Server;

/// <summary>The server is about to be asked for the rewards of an event.</summary>
public sealed class EventRedeemingAction(WorldGameEvent gameEvent, string serverEventID) : IAction
{
    public WorldGameEvent Event => gameEvent;

    public string ServerEventID => serverEventID;
}

/// <summary>The rewards of an event are the player's.</summary>
public sealed class EventRedeemedAction : IAction
{
    public EventRedeemedAction(EventRedeemRewardResponseData responseData)
    {
        ResponseData = responseData;
        Event = GameEventManager.Instance?.WorldGameEvents.FirstOrDefault(known => known.ID == responseData.ClientEventId);
        LeaderboardResultRewards rewards = new(responseData.LeaderboardRewards);
        if (rewards.LeaderboardID == "" || LeaderboardSystem.Instance is not { } system) return;
        LeaderboardResultRecord record = system.GetOrCreateResultRecord(rewards.EventRecordID);
        RankAchieved = record is { HasReadFromServer: true, Rank: >= 0 } ? record.Rank : rewards.Group!.RankTo;
    }

    /// <summary>Null if this game doesn't know the event.</summary>
    public WorldGameEvent? Event { get; }

    /// <summary>-1 without a place.</summary>
    public int RankAchieved { get; } = -1;

    public EventRedeemRewardResponseData ResponseData { get; }
}
