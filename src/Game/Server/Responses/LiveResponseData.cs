namespace Varrow.Server;

// Events and leaderboards as the server describes them: what the features make of these lists and objects is theirs.

public sealed class GamePassResponseData(ServerResponse response) : ResponseData(response)
{
    public string PassName { get; } = response.GetString("r/gamepass/name");

    /// <summary>In seconds since 1970, as the end.</summary>
    public double PassStart { get; } = response.GetDouble("r/gamepass/start_time");

    public double PassEnd { get; } = response.GetDouble("r/gamepass/end_time");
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
