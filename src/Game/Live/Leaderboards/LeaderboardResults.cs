using KZRA.Core.CallbackLists;
using OstrelExtra.UI;
using Varrow.Server;

/// <summary>One player in an event. Whoever shows the same one shares the record.</summary>
public sealed class LeaderboardResultRecord(LeaderboardSystem system, string eventRecordID)
{
    private UserInfoRecord? _profile;
    private string? _userName;
    private string _userAvatar = "";

    public CallbackList<LeaderboardResultRecord> OnInfoChanged { get; set; } = new();

    public LeaderboardSystem System => system;

    /// <summary>The server's name for this player's part in the event.</summary>
    public string EventRecordID => eventRecordID;

    public int Rank { get; private set; }

    public int GroupIndex { get; private set; }

    public double CashAcquired { get; private set; }

    public string UserID { get; private set; } = "";

    /// <summary>Null before the server told it.</summary>
    public string? UserName => _profile is { HasFetched: true } ? _profile.Name : _userName;

    public string UserAvatar => _profile?.AvatarID ?? _userAvatar;

    public UserAvatarCSO Avatar => UserInfoConfigs.Instance.GetAvatar(UserAvatar);

    public bool IsCurrentUser { get; private set; }

    public bool HasReadFromServer { get; private set; }

    public void ReadFromServerData(IReadOnlyDictionary<string, object?> data)
    {
        (Rank, GroupIndex) = (data.GetWhole("rank"), data.GetWhole("group_index"));
        (_userName, _userAvatar) = (data.GetText("user_name"), data.GetText("user_avatar"));
        SetScore(data.GetText("user_id"), data.GetNumber("cash_acquired"));
    }

    /// <summary>Contests tell only how somebody stands.</summary>
    public void ReadFromContest(string userID, IReadOnlyDictionary<string, object?> data)
    {
        (Rank, GroupIndex) = (data.GetWhole("rank"), data.GetWhole("group_index"));
        if (_profile == null)
        {
            _profile = UserInfoDatabaseCSO.Instance?.AccessRecord(userID);
            _profile?.OnChanged += _ => OnInfoChanged.Invoke(this);
        }
        // As a text it can be longer than other programs read numbers.
        SetScore(userID, Math.Max(0, data.GetNumber(data.GetNumber("score_str") != 0 ? "score_str" : "score")));
    }

    public void SetRank(int rank)
    {
        Rank = rank;
        OnInfoChanged.Invoke(this);
    }

    private void SetScore(string userID, double score)
    {
        (UserID, CashAcquired) = (userID, score);
        IsCurrentUser = UserID != "" && UserID == Client.UserId;
        HasReadFromServer = true;
        OnInfoChanged.Invoke(this);
    }
}

/// <summary>The players of a leaderboard below what their places win, as a long list shows them.</summary>
public sealed class LeaderboardResultList(Leaderboard leaderboard) : IRecyclerData
{
    private readonly List<LeaderboardGroupHeader> _headers = [];
    private readonly List<LeaderboardResultRecord> _records = [];
    private readonly List<object> _finalDatas = [];

    public event Action<IRecyclerData>? OnViewDatasChanged;

    public Leaderboard Leaderboard => leaderboard;

    public IReadOnlyList<LeaderboardGroupHeader> Headers => _headers;

    public IReadOnlyList<LeaderboardResultRecord> Records => _records;

    /// <summary>What the player lacks for what the next better places win; 0 for the best.</summary>
    public double ToNextGroup
    {
        get
        {
            if (GetCurrentUserRecord() is not { } own || leaderboard.Groups.ElementAtOrDefault(own.GroupIndex - 1) is not { } better) return 0;
            return Math.Max(better.CashRequire, ByRank.ElementAtOrDefault(better.RankTo - 1)?.CashAcquired ?? 0) - own.CashAcquired;
        }
    }

    /// <summary>The players from the first on. Several can have the same place.</summary>
    public IReadOnlyList<LeaderboardResultRecord> ByRank => [.. _records.Where(static record => record.Rank > 0).OrderBy(static record => record.Rank)];

    /// <summary>The rows of the list: each header, followed by its players.</summary>
    public IReadOnlyList<object> FinalDatas => _finalDatas;

    public int GetViewDataCount() => _finalDatas.Count;

    public object GetViewData(int index) => _finalDatas[index];

    public LeaderboardResultRecord? GetCurrentUserRecord() => _records.Find(static record => record.IsCurrentUser);

    /// <summary>One for all neighbouring groups that ask for the same score.</summary>
    public void RefreshHeaders()
    {
        int count = 0;
        foreach (LeaderboardGroupConfig group in leaderboard.Groups)
        {
            if (count == 0 || _headers[count - 1].CashRequire != group.CashRequire)
            {
                if (count == _headers.Count) _headers.Add(new());
                LeaderboardGroupHeader opened = _headers[count++];
                (opened.RankFrom, opened.CashRequire) = (group.RankFrom, group.CashRequire);
                opened.Groups.Clear();
            }
            _headers[count - 1].Groups.Add(group);
            _headers[count - 1].RankTo = group.RankTo;
        }
        _headers.RemoveRange(count, _headers.Count - count);
    }

    public void RefreshRecords()
    {
        _records.Clear();
        _records.AddRange(leaderboard.EventRecordIDs.Select(leaderboard.System.GetOrCreateResultRecord));
    }

    public void UpdateDatas()
    {
        _finalDatas.Clear();
        LeaderboardResultRecord[] ordered = [.. _records.OrderBy(static record => record.Rank)];
        foreach (LeaderboardGroupHeader header in _headers)
        {
            LeaderboardResultRecord[] players =
                [.. ordered.Where(record => record.Rank >= header.RankFrom && (header.RankTo < 0 || record.Rank <= header.RankTo))];
            // Such as the last group, for those who lack the score for any other: it begins behind the last place.
            if (players.Length == 0 && header.Groups.TrueForAll(static group => group.ComposedRewards.Count == 0)) continue;
            _finalDatas.Add(header);
            _finalDatas.AddRange(players);
        }
        if (_finalDatas.Count(static row => row is LeaderboardResultRecord) != _records.Count) Logger.Error<LeaderboardResultList>("Some records not added");
        OnViewDatasChanged?.Invoke(this);
    }
}
