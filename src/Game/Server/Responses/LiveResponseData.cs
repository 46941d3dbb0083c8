namespace Varrow.Server;

// Events and leaderboards as the server describes them: what the features make of these lists and objects is theirs.

public sealed class GamePassResponseData(ServerResponse response) : ResponseData(response)
{
    public string PassName { get; } = response.GetString("r/gamepass/name");

    /// <summary>In seconds since 1970, as the end.</summary>
    public double PassStart { get; } = response.GetDouble("r/gamepass/start_time");

    public double PassEnd { get; } = response.GetDouble("r/gamepass/end_time");
}

public class EventResponseData(ServerResponse response) : ResponseData(response)
{
    /// <summary>The server's name for this run of the event.</summary>
    public string Id { get; } = response.GetString("r/id");

    /// <summary>The game's name for the event.</summary>
    public string ClientEventId { get; } = response.GetString("r/client_event_id");

    /// <summary>In seconds since 1970, as the other times.</summary>
    public double StartTime { get; } = response.GetDouble("r/start_time");

    public double EndTime { get; } = response.GetDouble("r/end_time");

    /// <summary>When the player joined.</summary>
    public double JoinTime { get; } = response.GetDouble("r/join_time");

    /// <summary>The server's clock.</summary>
    public double CurrentTime { get; } = response.GetDouble("r/current_time");

    public bool Joined { get; } = response.GetInt("r/joined") > 0;

    /// <summary>What the player has earned in it.</summary>
    public double CashAcquired { get; } = response.GetDouble("r/cash_acquired");

    /// <summary>The player has had the rewards.</summary>
    public bool Claimed { get; } = response.GetInt("r/claimed") > 0;

    /// <summary>The prizes from the lowest on.</summary>
    public IReadOnlyList<object?> MilestoneList { get; } = response.GetList("r/milestones");
}

/// <summary>The rewards are the player's now.</summary>
public sealed class EventRedeemRewardResponseData(ServerResponse response) : EventResponseData(response)
{
    /// <summary>Null without a leaderboard.</summary>
    public Dictionary<string, object?>? LeaderboardRewards { get; } = response.GetDictionary("r/leaderboard_rewards");

    /// <summary>The milestones that the player has earned enough for.</summary>
    public IEnumerable<Dictionary<string, object?>> RedeemableMilestones => MilestoneList.OfType<Dictionary<string, object?>>()
        .Where(milestone => milestone.GetNumber("cash_required") <= CashAcquired);
}

public sealed class GiftResponseData(ServerResponse response) : ResponseData(response)
{
    public string Id { get; } = response.GetString("r/gift/id");

    public bool Redeemed { get; } = response.GetBool("r/gift/redeemed");

    /// <summary>In seconds since 1970.</summary>
    public double RedeemedAt { get; } = response.GetDouble("r/gift/redeemed_at");

    /// <summary>The rewards, each with its kind, what exactly it is, and how much.</summary>
    public IReadOnlyList<object?> Rewards { get; } = response.GetList("r/gift/rewards");
}

public sealed class GEventResponseData(ServerResponse response) : ResponseData(response)
{
    /// <summary>Null if there is none.</summary>
    public Dictionary<string, object?>? Event { get; } = response.GetDictionary("r/event");
}

public sealed class GLeaderboardResponseData(ServerResponse response) : ResponseData(response)
{
    public Dictionary<string, object?>? Leaderboard { get; } = response.GetDictionary("r/leaderboard");
}

public sealed class GLeaderboardResultsResponseData(ServerResponse response) : ResponseData(response)
{
    public IReadOnlyList<object?> Results { get; } = response.GetList("r/results");
}

public sealed class GLeaderboardClaimResponseData(ServerResponse response) : ResponseData(response)
{
    public Dictionary<string, object?>? Rewards { get; } = response.GetDictionary("r/rewards");
}

public sealed class LeaderboardResponseData(ServerResponse response) : ResponseData(response)
{
    public string ID { get; } = response.GetString("r/_id");

    public string Name { get; } = response.GetString("r/name");

    public string ServerEventID { get; } = response.GetString("r/event_id");

    public int MaxPlayerCount { get; } = response.GetInt("r/max_player_count");

    public IReadOnlyList<object?> Groups { get; } = response.GetList("r/groups");

    public IReadOnlyList<object?> EventRecordIDs { get; } = response.GetList("r/event_records");
}

public sealed class LeaderboardResultsResponseData(ServerResponse response) : ResponseData(response)
{
    public IReadOnlyList<object?> Results { get; } = response.GetList("r/results");
}

public sealed class LeaderboardGroupResponseData(ServerResponse response) : ResponseData(response)
{
    public Dictionary<string, object?>? Group { get; } = response.GetDictionary("r/group");
}

public sealed class LeaderboardGroupsResponseData(ServerResponse response) : ResponseData(response)
{
    public IReadOnlyList<object?> Groups { get; } = response.GetList("r/groups");
}

public sealed class LeaderboardUserRankResponseData(ServerResponse response) : ResponseData(response)
{
    /// <summary>-1 if nobody could say.</summary>
    public int Rank { get; } = response.IsError || response.IsNetworkError ? -1 : response.GetInt("r/rank");
}
