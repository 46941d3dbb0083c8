/*
 * Keeps one saved record per leaderboard ID, so that progress outlasts the session. GetOrCreate
 * hands out the records, DoSave writes them as one list, and DoLoad reads each ID first and fills
 * the matching record through GetOrCreate.
 */
using OstrelExtra.Composition;
using Varrow;

/// <summary>What the game remembers of a leaderboard after its end.</summary>
public sealed class LeaderboardSaveData : SavedRecord, IDataPersistent
{
    public LeaderboardSaveData(string leaderboardID) => LeaderboardID = leaderboardID;

    /// <summary>
    /// DoLoad looks this key up by the property's name, so the text and the name must stay equal.
    /// </summary>
    [field: Saved("LeaderboardID")] public string LeaderboardID { get; } = "";

    [field: Saved("HasSentStartEvent", Always = true)] public bool HasSentStartEvent { get; set; }

    /// <summary>-1 before the first report.</summary>
    [field: Saved("LastRankEventSent", Always = true)] public int LastRankEventSent { get; set; } = -1;

    /// <summary>When the reward was claimed; 0 before that.</summary>
    [field: Saved("RewardClaimedTime", Always = true)] public double RewardClaimedTime { get; set; }

    string IDataPersistent.Key => LeaderboardID;
}

/// <summary>What the game remembers of each leaderboard.</summary>
public sealed class LeaderboardSystemSaveCSO : ComposedSO
{
    [Reset] private readonly Dictionary<string, LeaderboardSaveData> _datas = [];

    public IReadOnlyDictionary<string, LeaderboardSaveData> LeaderboardSaveDatas => _datas;

    /// <summary>
    /// Asking is enough to add a record, which the next save then writes even if nothing in it was
    /// set.
    /// </summary>
    public LeaderboardSaveData GetOrCreate(string leaderboardID)
    {
        if (!_datas.TryGetValue(leaderboardID, out LeaderboardSaveData? data)) _datas[leaderboardID] = data = new(leaderboardID);
        return data;
    }

    protected override void DoSave(PersistentData record)
    {
        base.DoSave(record);
        // The property's name is the list's key here and in DoLoad; renaming it cuts off existing
        // saves.
        PersistentDataHelper.SaveList(record, nameof(LeaderboardSaveDatas), _datas.Values);
    }

    protected override void DoLoad(PersistentData record)
    {
        base.DoLoad(record);
        PersistentDataHelper.LoadList(record, nameof(LeaderboardSaveDatas), data =>
        {
            // Without an ID the entry has no dictionary key, so it is logged and skipped while the
            // rest still load.
            string id = data.Get(nameof(LeaderboardSaveData.LeaderboardID), "");
            if (id == "") Logger.Error<LeaderboardSystemSaveCSO>("Load leaderboard save data failed for {0}", data);
            else GetOrCreate(id).LoadPersistentData(data);
        });
    }
}
