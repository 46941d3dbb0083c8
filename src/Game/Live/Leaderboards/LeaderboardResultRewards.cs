using Varrow.Server;

/// <summary>What the player has won by a place, as the server says when the rewards are taken.</summary>
public sealed class LeaderboardResultRewards
{
    /// <param name="data">Null for a player without a place.</param>
    public LeaderboardResultRewards(IReadOnlyDictionary<string, object?>? data)
    {
        if (data == null) return;
        (GroupIndex, EventRecordID, LeaderboardID) = (data.GetWhole("group_index"), data.GetText("event_record_id"), data.GetText("leaderboard_id"));
        Group = new();
        if (data.GetValueOrDefault("group") is Dictionary<string, object?> group) Group.ReadFromServerData(group);
    }

    public int GroupIndex { get; }

    public string EventRecordID { get; } = "";

    public string LeaderboardID { get; } = "";

    public LeaderboardGroupConfig? Group { get; }
}
