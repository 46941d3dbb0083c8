using Engine;
using GenericEvent;
using KZRA.Core.MVC;
using Varrow;
using Varrow.Server;

/// <summary>Brings a leaderboard to the screen: asks for it, tells the server the player's latest score, then asks how all stand.</summary>
public sealed class LeaderboardDataLoader : ADataProvider
{
    [Needed] public View<LeaderboardResultList> resultList = null!;

    /// <summary>Raised when the server has answered, or failed to.</summary>
    public DesignerEvent? onLoaded;

    private Action? _again;

    /// <summary>What the loader waits for; null if for nothing.</summary>
    private object? _load;

    public Leaderboard? Leaderboard { get; private set; }

    public bool AllLoadsSuccess { get; private set; }

    public bool IsLoading => _load != null;

    public bool HasFailed => !IsLoading && !AllLoadsSuccess;

    public void Load(string leaderboardID) =>
        Begin(() => LeaderboardSystem.Instance!.TryFetchLeaderboard(leaderboardID, blocking: false, IfAwaited<Leaderboard?>(OnLeaderboardFetched)));

    /// <summary>Loads the leaderboard in which the player is.</summary>
    public void LoadEvent(string serverEventID) =>
        Begin(() => LeaderboardSystem.Instance!.TryFetchEventLeaderboard(serverEventID, blocking: false, IfAwaited<Leaderboard?>(OnLeaderboardFetched)));

    /// <summary>Loads the leaderboard of a contest that runs beside the factory.</summary>
    public void LoadContest(LeaderboardWorker worker) => Begin(() => worker.FetchLeaderboardResultsOptimized(IfAwaited<bool>(success =>
    {
        Leaderboard = worker.Leaderboard;
        End(success);
    })));

    public void LoadAgain() => _again?.Invoke();

    public void Unload()
    {
        (Leaderboard, _again, _load, AllLoadsSuccess) = (null, null, null, false);
        resultList.TearDown();
        TriggerChangedAll();
    }

    private void Begin(Action fetch)
    {
        Unload();
        _again = () =>
        {
            _load = new();
            TriggerChangedAll();
            fetch();
        };
        _again();
    }

    /// <summary>Drops an answer that comes after the screen has closed, or has asked for something else.</summary>
    private Action<T> IfAwaited<T>(Action<T> take)
    {
        object? load = _load;
        return answer =>
        {
            if (_load == load) take(answer);
        };
    }

    private void OnLeaderboardFetched(Leaderboard? fetched)
    {
        Leaderboard = fetched;
        if (fetched == null) End(success: false);
        else if (fetched.Event is { CanUserProgress: true } played)
        {
            Client.UpdateEventScore(played.ServerEventID, played.CashAcquired, played.GetConciseProgressString(),
                IfAwaited<ResponseData>(_ => FetchResults(fetched)));
        }
        else FetchResults(fetched);
    }

    private void FetchResults(Leaderboard fetched) =>
        fetched.System.TryFetchLeaderboardResults(fetched.ID, blocking: false, IfAwaited<bool>(End));

    private void End(bool success)
    {
        (_load, AllLoadsSuccess) = (null, success);
        if (success)
        {
            Leaderboard!.ResultList.RefreshRecords();
            Leaderboard.ResultList.UpdateDatas();
            resultList.Setup(Leaderboard.ResultList);
        }
        TriggerChangedAll();
        onLoaded?.Invoke();
    }
}
