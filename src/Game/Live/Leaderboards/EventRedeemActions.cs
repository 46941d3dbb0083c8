using Engine;
using Varrow.Server;

/// <summary>The server is about to be asked for the rewards of an event.</summary>
public sealed class EventRedeemingAction(WorldGameEvent gameEvent, string serverEventID) : IAction
{
    public WorldGameEvent Event => gameEvent;

    public string ServerEventID => serverEventID;
}

/// <summary>The rewards of an event are the player's.</summary>
[DeclaredOnly]
public sealed class EventRedeemedAction(EventRedeemRewardResponseData responseData) : IAction
{
    /// <summary>Null if this game doesn't know the event.</summary>
    public WorldGameEvent? Event => null;

    /// <summary>-1 without a place.</summary>
    public int RankAchieved => -1;

    public EventRedeemRewardResponseData ResponseData => responseData;
}
