using GenericEvent;
using KZRA.Core.CallbackLists;
using Varrow;
using Varrow.Server;

/// <summary>The players that the server has put together for an event.</summary>
public sealed class Leaderboard
{
    private readonly List<LeaderboardGroupConfig> _groups = [];
    private readonly List<string> _eventRecordIDs = [];

    internal Leaderboard(LeaderboardSystem system, string id)
    {
        (System, ID, SaveData) = (system, id, system.Save.GetOrCreate(id));
        ResultList = new(this);
    }

    public CallbackList<Leaderboard> OnReadFromServer { get; set; } = new();

    public LeaderboardSystem System { get; }

    public string ID { get; }

    public LeaderboardSaveData SaveData { get; }

    public LeaderboardResultList ResultList { get; }

    public bool HasEverReadFromServer { get; private set; }

    public string Name { get; private set; } = "";

    /// <summary>The run of the event that it belongs to.</summary>
    public string ServerEventID { get; private set; } = "";

    /// <summary>Null if this game doesn't know the event.</summary>
    public WorldGameEvent? Event { get; private set; }

    public int MaxPlayerCount { get; private set; }

    /// <summary>The groups from the first place on.</summary>
    public IReadOnlyList<LeaderboardGroupConfig> Groups => _groups;

    /// <summary>The ids of all who take part.</summary>
    public IReadOnlyList<string> EventRecordIDs => _eventRecordIDs;

    /// <summary>Null before the server has ranked the player. A good place with too low a score belongs to a lower group.</summary>
    public LeaderboardGroupConfig? CurrentUserGroupConfig =>
        ResultList.GetCurrentUserRecord() is { } record ? _groups.ElementAtOrDefault(record.GroupIndex) : null;

    /// <summary>The score without which the player's place wins less than it could; 0 if the player has it.</summary>
    public double MissedScore =>
        ResultList.GetCurrentUserRecord() is { } record && _groups.Find(group => record.Rank <= group.RankTo) is { } full
            && full.CashRequire > record.CashAcquired ? full.CashRequire : 0;

    public string DebugIdentifier => $"({Name} / {ID} / {ServerEventID})";

    /// <summary>Compares groups by their first place.</summary>
    public static int GroupSort(LeaderboardGroupConfig a, LeaderboardGroupConfig b) => a.RankFrom.CompareTo(b.RankFrom);

    public void ReadFromServerData(LeaderboardResponseData data)
    {
        HasEverReadFromServer = true;
        (Name, ServerEventID, MaxPlayerCount) = (data.Name, data.ServerEventID, data.MaxPlayerCount);
        Event ??= GameEventManager.Instance?.WorldGameEvents.FirstOrDefault(known => known.ServerEventID == ServerEventID);
        ReadGroupsFromServerData(data.Groups);
        SetEventRecordIDs(data.EventRecordIDs.OfType<string>());
        ResultList.RefreshHeaders();
        ResultList.RefreshRecords();
        OnReadFromServer.Invoke(this);
        Report();
    }

    /// <summary>A contest says itself what places win; who takes part comes with the results.</summary>
    public void ReadFromContest(string name, GEventWithLeaderboard contest)
    {
        (HasEverReadFromServer, Name, ServerEventID) = (true, name, contest.ID);
        _groups.Clear();
        _groups.AddRange(contest.Groups);
        AssertGroups();
        ResultList.RefreshHeaders();
        OnReadFromServer.Invoke(this);
    }

    /// <summary>Notes that the rewards for the player's place are given.</summary>
    public void OnRewardClaimed()
    {
        if (SaveData.RewardClaimedTime != 0)
            Logger.Error<Leaderboard>(
                $"Ldb {Name} (id {ID}) already claimed at {TimeUtils.FormatFullFromEpochUTC(SaveData.RewardClaimedTime)}. Something is wrong.");
        if (ResultList.GetCurrentUserRecord() is { } record && CurrentUserGroupConfig is { } group)
            Analytics.OnLeaderboardFinish(this, group.AnalyticsName, record.Rank);
        else Logger.Error<Leaderboard>($"Ldb {Name} (id {ID}). No record for current user.");
        SaveData.RewardClaimedTime = System.CurrentTime;
    }

    /// <summary>Says what is wrong with the groups; they are used all the same.</summary>
    public void AssertGroups()
    {
        if (_groups.Count == 0)
        {
            Complain("No group found. {0}", DebugIdentifier);
            return;
        }
        if (_groups[0].RankFrom > 1) Complain("First group must start at rank <=1. {0}", DebugIdentifier);
        foreach ((LeaderboardGroupConfig before, LeaderboardGroupConfig group) in _groups.Zip(_groups.Skip(1)))
        {
            if (group.RankFrom != before.RankTo + 1)
                Complain("Group idx{0} must start at rank {1}. {2}", group.Index, before.RankTo + 1, DebugIdentifier);
            if (group.CashRequire > before.CashRequire)
                Complain("Group idx{0} ({1:E2}) must require less cash than higher rank ({2:#.###e+0}). {3}", group.Index, group.CashRequire,
                    before.CashRequire, DebugIdentifier);
            if (before.ComposedRewards.Count == 0) Complain("Group idx{0} has no rewards. {1}", before.Index, DebugIdentifier);
        }
        if (_groups[^1].RankTo >= 0 && _groups[^1].RankTo < MaxPlayerCount)
            Complain("Last group must end at rank -1 (infinity) or at least {0}. {1}", MaxPlayerCount, DebugIdentifier);
    }

    internal void SetEventRecordIDs(IEnumerable<string> ids)
    {
        _eventRecordIDs.Clear();
        _eventRecordIDs.AddRange(ids);
    }

    private static void Complain(string format, params object?[] args) => Logger.ServerLogError(nameof(Leaderboard), format, args);

    private void ReadGroupsFromServerData(IReadOnlyList<object?> data)
    {
        Dictionary<string, object?>[] told = [.. data.OfType<Dictionary<string, object?>>()];
        if (_groups.Count > told.Length) _groups.RemoveRange(told.Length, _groups.Count - told.Length);
        for (int i = 0; i < told.Length; i++)
        {
            if (i == _groups.Count) _groups.Add(new());
            _groups[i].ReadFromServerData(told[i]);
        }
        LeaderboardGroupConfig.Order(_groups);
        AssertGroups();
    }

    /// <summary>Reports what is new: that the player has joined, or has risen.</summary>
    private void Report()
    {
        if (!SaveData.HasSentStartEvent)
        {
            Analytics.OnLeaderboardStart(this);
            SaveData.HasSentStartEvent = true;
        }
        if (ResultList.GetCurrentUserRecord() is not { } record || SaveData.LastRankEventSent >= 0 && SaveData.LastRankEventSent <= record.Rank) return;
        Analytics.OnLeaderboardProgress(this, CurrentUserGroupConfig?.AnalyticsName ?? "", record.Rank);
        SaveData.LastRankEventSent = record.Rank;
    }
}
