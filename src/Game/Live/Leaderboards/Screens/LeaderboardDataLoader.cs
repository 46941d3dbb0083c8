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

    public Leaderboard? Leaderboard { get; private set; }

    public bool AllLoadsSuccess { get; private set; }

    public bool IsLoading { get; private set; }

    public bool HasFailed => !IsLoading && !AllLoadsSuccess;

    public void Load(string leaderboardID) =>
        Begin(() => LeaderboardSystem.Instance!.TryFetchLeaderboard(leaderboardID, blocking: false, OnLeaderboardFetched));

    /// <summary>Loads the leaderboard in which the player is.</summary>
    public void LoadEvent(string serverEventID) =>
        Begin(() => LeaderboardSystem.Instance!.TryFetchEventLeaderboard(serverEventID, blocking: false, OnLeaderboardFetched));

    /// <summary>Loads the leaderboard of a contest that runs beside the factory.</summary>
    public void LoadContest(LeaderboardWorker worker) => Begin(() => worker.FetchLeaderboardResultsOptimized(success =>
    {
        if (!IsLoading) return;
        Leaderboard = worker.Leaderboard;
        End(success);
    }));

    public void LoadAgain() => _again?.Invoke();

    public void Unload()
    {
        (Leaderboard, _again, IsLoading, AllLoadsSuccess) = (null, null, false, false);
        resultList.TearDown();
        TriggerChangedAll();
    }

    private void Begin(Action fetch)
    {
        Unload();
        _again = () =>
        {
            IsLoading = true;
            TriggerChangedAll();
            fetch();
        };
        _again();
    }

    /// <summary>Answers that come after the screen has closed find nobody.</summary>
    private void OnLeaderboardFetched(Leaderboard? fetched)
    {
        if (!IsLoading) return;
        Leaderboard = fetched;
        if (fetched == null) End(success: false);
        else if (fetched.Event is { CanUserProgress: true } played)
            Client.UpdateEventScore(played.ServerEventID, played.CashAcquired, played.GetConciseProgressString(), _ => FetchResults(fetched));
        else FetchResults(fetched);
    }

    private void FetchResults(Leaderboard fetched) => fetched.System.TryFetchLeaderboardResults(fetched.ID, blocking: false, success =>
    {
        if (IsLoading && Leaderboard == fetched) End(success);
    });

    private void End(bool success)
    {
        (IsLoading, AllLoadsSuccess) = (false, success);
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
