using OstrelExtra.Composition;
using Varrow;

/// <summary>What the game remembers of a leaderboard after its end.</summary>
public sealed class LeaderboardSaveData(string leaderboardID) : IDataPersistent
{
    public string LeaderboardID => leaderboardID;

    public bool HasSentStartEvent { get; set; }

    /// <summary>-1 before the first report.</summary>
    public int LastRankEventSent { get; set; } = -1;

    /// <summary>0 before that.</summary>
    public double RewardClaimedTime { get; set; }

    string IDataPersistent.Key => leaderboardID;

    public void SavePersistentData(PersistentData data)
    {
        data.Set(nameof(LeaderboardID), leaderboardID);
        data.Set(nameof(HasSentStartEvent), HasSentStartEvent);
        data.Set(nameof(LastRankEventSent), LastRankEventSent);
        data.Set(nameof(RewardClaimedTime), RewardClaimedTime);
    }

    public void LoadPersistentData(PersistentData data)
    {
        HasSentStartEvent = data.Get(nameof(HasSentStartEvent), false);
        LastRankEventSent = data.Get(nameof(LastRankEventSent), -1);
        RewardClaimedTime = data.Get(nameof(RewardClaimedTime), 0d);
    }
}

/// <summary>What the game remembers of each leaderboard.</summary>
public sealed class LeaderboardSystemSaveCSO : ComposedSO
{
    [Reset] private readonly Dictionary<string, LeaderboardSaveData> _datas = [];

    public IReadOnlyDictionary<string, LeaderboardSaveData> LeaderboardSaveDatas => _datas;

    public LeaderboardSaveData GetOrCreate(string leaderboardID)
    {
        if (!_datas.TryGetValue(leaderboardID, out LeaderboardSaveData? data)) _datas[leaderboardID] = data = new(leaderboardID);
        return data;
    }

    protected override void DoSave(PersistentData record)
    {
        base.DoSave(record);
        PersistentDataHelper.SaveList(record, nameof(LeaderboardSaveDatas), _datas.Values);
    }

    protected override void DoLoad(PersistentData record)
    {
        base.DoLoad(record);
        PersistentDataHelper.LoadList(record, nameof(LeaderboardSaveDatas), data =>
        {
            string id = data.Get(nameof(LeaderboardSaveData.LeaderboardID), "");
            if (id == "") Logger.Error<LeaderboardSystemSaveCSO>("Load leaderboard save data failed for {0}", data);
            else GetOrCreate(id).LoadPersistentData(data);
        });
    }
}
