using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow.Idle;
using Varrow.Server;

/// <summary>Asks the server for leaderboards and knows those that it has told of.</summary>
public sealed class LeaderboardSystem : ComposedSO
{
    [Needed] public LeaderboardSystemSaveCSO saveCSO = null!;

    /// <summary>How the groups of places look, from the best on. The last look is that of all others, too.</summary>
    public List<LeaderboardGroupIndexVisualConfig> indexedGroupVisualConfigs = [];

    [RunState] private static LeaderboardSystem? _instance;

    [Reset] private readonly Dictionary<string, Leaderboard> _leaderboards = [];

    /// <summary>All players that any leaderboard has told of.</summary>
    [Reset] private readonly Dictionary<string, LeaderboardResultRecord> _records = [];

    private LeaderboardTemplateFetcher? _templateFetcher;

    /// <summary>Null while there is no universe.</summary>
    public static LeaderboardSystem? Instance => _instance ??= Universe.Instance?.UniversalCompositions?.LeaderboardSystem;

    public CallbackList<Leaderboard> OnLeaderboardFetched { get; set; } = new();

    public CallbackList<LeaderboardSystem, Leaderboard> OnLeaderboardResulted { get; set; } = new();

    public LeaderboardSystemSaveCSO Save => saveCSO;

    /// <summary>Says what can be won before the player has joined.</summary>
    public LeaderboardTemplateFetcher TemplateFetcher => _templateFetcher ??= new(this);

    public double CurrentTime => GameplayStatics.CurrentTime;

    /// <summary>Such as "51 ~", "3" or "4 - 10".</summary>
    /// <param name="to">Below 0 without an end.</param>
    public static string GetRankText(int from, int to) => to < 0 ? $"{from} ~" : from == to ? $"{from}" : $"{from} - {to}";

    /// <param name="index">The group's place among the groups.</param>
    public LeaderboardGroupIndexVisualConfig? GetIndexedGroupVisualConfig(int index) =>
        indexedGroupVisualConfigs.Count == 0 ? null : indexedGroupVisualConfigs[Math.Clamp(index, 0, indexedGroupVisualConfigs.Count - 1)];

    public Leaderboard GetOrCreateLeaderboard(string id)
    {
        if (!_leaderboards.TryGetValue(id, out Leaderboard? leaderboard)) _leaderboards[id] = leaderboard = new(this, id);
        return leaderboard;
    }

    public LeaderboardResultRecord GetOrCreateResultRecord(string id)
    {
        if (!_records.TryGetValue(id, out LeaderboardResultRecord? record)) _records[id] = record = new(this, id);
        return record;
    }

    /// <summary>Forgets all that servers have told.</summary>
    public void ClearAll()
    {
        _leaderboards.Clear();
        _records.Clear();
    }

    /// <param name="blocking">The player waits for it.</param>
    /// <param name="onComplete">Gets null if nothing came.</param>
    public void TryFetchLeaderboard(string leaderboardID, bool blocking, Action<Leaderboard?>? onComplete) =>
        Fetch(leaderboardID, blocking, answer => Client.GetLeaderboardFromID(leaderboardID, answer), onComplete);

    /// <summary>Fetches the leaderboard in which the player is.</summary>
    /// <inheritdoc cref="TryFetchLeaderboard"/>
    public void TryFetchEventLeaderboard(string serverEventID, bool blocking, Action<Leaderboard?>? onComplete) =>
        Fetch(serverEventID, blocking, answer => Client.GetLeaderboardFromServerEventID(serverEventID, answer), onComplete);

    /// <summary>Asks how the players stand.</summary>
    public void TryFetchLeaderboardResults(string leaderboardID, bool blocking, Action<bool>? onComplete)
    {
        object blocker = (this, leaderboardID, "results");
        if (blocking) BlockUIStatics.RegisterBlocker(blocker);
        Client.GetLeaderboardResults(leaderboardID, response =>
        {
            BlockUIStatics.UnregisterBlocker(blocker);
            if (!response.IsSuccess)
            {
                onComplete?.Invoke(false);
                return;
            }
            Leaderboard leaderboard = GetOrCreateLeaderboard(leaderboardID);
            ReadLeaderboardResultsData(leaderboard, response);
            onComplete?.Invoke(true);
            OnLeaderboardResulted.Invoke(this, leaderboard);
        });
    }

    /// <summary>The player's own, if any is known.</summary>
    public Leaderboard? GetLeaderboardByServerEventID(string? serverEventID) => string.IsNullOrEmpty(serverEventID)
        ? null : _leaderboards.Values.FirstOrDefault(leaderboard => leaderboard.ServerEventID == serverEventID);

    public Leaderboard? FindLeaderboardByEventRecordID(string eventRecordID) =>
        _leaderboards.Values.FirstOrDefault(leaderboard => leaderboard.EventRecordIDs.Contains(eventRecordID));

    /// <summary>Called when the event's rewards are the player's.</summary>
    public void OnEventClaimed(string serverEventID) => GetLeaderboardByServerEventID(serverEventID)?.OnRewardClaimed();

    /// <summary>How the players of a contest stand. Who they are is asked for by itself.</summary>
    public void ReadContestResults(Leaderboard leaderboard, IReadOnlyList<object?> results)
    {
        List<string> ids = [];
        foreach (Dictionary<string, object?> entry in results.OfType<Dictionary<string, object?>>())
        {
            if (entry.GetText("uid") is not { Length: > 0 } user) continue;
            ids.Add($"{leaderboard.ID}:{user}");
            GetOrCreateResultRecord(ids[^1]).ReadFromContest(user, entry);
        }
        leaderboard.SetEventRecordIDs(ids);
        leaderboard.ResultList.RefreshRecords();
        leaderboard.ResultList.UpdateDatas();
        OnLeaderboardResulted.Invoke(this, leaderboard);
    }

    private void Fetch(string id, bool blocking, Action<Action<LeaderboardResponseData>> ask, Action<Leaderboard?>? onComplete)
    {
        object blocker = (this, id);
        if (blocking) BlockUIStatics.RegisterBlocker(blocker);
        ask(response =>
        {
            BlockUIStatics.UnregisterBlocker(blocker);
            if (!response.IsSuccess)
            {
                onComplete?.Invoke(null);
                return;
            }
            Leaderboard leaderboard = GetOrCreateLeaderboard(response.ID);
            leaderboard.ReadFromServerData(response);
            onComplete?.Invoke(leaderboard);
            OnLeaderboardFetched.Invoke(leaderboard);
        });
    }

    private void ReadLeaderboardResultsData(Leaderboard leaderboard, LeaderboardResultsResponseData response)
    {
        List<string> ids = [];
        foreach (Dictionary<string, object?> entry in response.Results.OfType<Dictionary<string, object?>>())
        {
            string id = entry.GetText("event_record_id");
            if (id == "")
            {
                Logger.ServerLogError<LeaderboardSystem>($"Fetching results for leaderboard {leaderboard.ID} error. Invalid id");
                continue;
            }
            GetOrCreateResultRecord(id).ReadFromServerData(entry);
            ids.Add(id);
        }
        leaderboard.SetEventRecordIDs(ids);
    }
}

/// <summary>The sign of a group of places.</summary>
public sealed class LeaderboardGroupIndexVisualConfig
{
    public Sprite? headerIcon;
    public Color headerColor;
}
