using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow.Server;

/// <summary>Asks from time to time which place the player has in the event that runs.</summary>
public sealed class LeaderboardRankFetchRunnerCSO : ComposedSO
{
    [Needed] public IntervalActionCSO intervalActionCSO = null!;

    /// <summary>Called when the rank has come. True if it was asked for out of turn, because a leaderboard had come.</summary>
    public CallbackList<LeaderboardRankFetchRunnerCSO, bool> OnIntervalFetchedUserRank { get; set; } = new();

    /// <summary>Null while none is known in which the player is.</summary>
    internal static Leaderboard? CurrentLeaderboard => LeaderboardSystem.Instance?.GetLeaderboardByServerEventID(WorldGameEvent.Main?.ServerEventID);

    /// <param name="isForced">A leaderboard has just come. If it isn't the one that is missing, to ask at once would lead here again, and again.</param>
    public void TryFetchLeaderboardRank(bool isForced)
    {
        if (CurrentLeaderboard is not { } leaderboard)
        {
            if (!isForced && WorldGameEvent.Main is { LiveData.HasJoined: true } joined)
                LeaderboardSystem.Instance?.TryFetchEventLeaderboard(joined.ServerEventID, blocking: false, null);
        }
        else if (leaderboard.ResultList.GetCurrentUserRecord() is { } record)
        {
            Client.GetLeaderboardUserRank(record.UserID, leaderboard.ID, response =>
            {
                if (response.Rank < 0) return;
                record.SetRank(response.Rank);
                OnIntervalFetchedUserRank.Invoke(this, isForced);
            });
        }
        else leaderboard.System.TryFetchLeaderboardResults(leaderboard.ID, blocking: false, _ => OnIntervalFetchedUserRank.Invoke(this, isForced));
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(intervalActionCSO.OnActionTriggered, () => TryFetchLeaderboardRank(isForced: false));
        Listen(LeaderboardSystem.Instance?.OnLeaderboardFetched, () =>
        {
            TryFetchLeaderboardRank(isForced: true);
            intervalActionCSO.ResetActionTime();
        });
        intervalActionCSO.ResetActionTime();
    }
}

/// <summary>How many places the player has gained since the last look; below 0 if they are lost.</summary>
public sealed class LeaderboardRankChangeCacher : DoubleCSO
{
    [Needed] public LeaderboardRankFetchRunnerCSO fetchRunner = null!;

    [Saved("_lastRank")] private int _lastRank = -1;
    [Saved("_changeValue")] private int _changeValue;

    /// <summary>Listens to the live event that runs now.</summary>
    private readonly Listening _listening = new();

    public override double Value => _changeValue;

    public void TryUpdateChangeValue(bool ignoreIfNoChange)
    {
        if (LeaderboardRankFetchRunnerCSO.CurrentLeaderboard?.ResultList.GetCurrentUserRecord()?.Rank is not (>= 0 and var rank)) return;
        if (rank == _lastRank && ignoreIfNoChange) return;
        if (_lastRank >= 0) _changeValue = _lastRank - rank;
        _lastRank = rank;
        InvokeValueChanged();
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(fetchRunner.OnIntervalFetchedUserRank, (_, isForced) => TryUpdateChangeValue(isForced));
        Listen(GameEventManager.Instance?.OnMainEventChanged, Follow);
        Follow(WorldGameEvent.Main);
        EndWith(_listening.End);
    }

    private void Follow(WorldGameEvent? mainEvent)
    {
        _listening.End();
        _listening.Begin(mainEvent?.OnJoined, OnJoined);
    }

    private void OnJoined()
    {
        (_lastRank, _changeValue) = (-1, 0);
        InvokeValueChanged();
    }
}

public sealed class LeaderboardRankChangeCacherView : ValueCSOView2<LeaderboardRankChangeCacher>
{
    public double RankChangeValue_Absolute => Math.Abs(Data?.Value ?? 0);

    public bool IsPositive => (Data?.Value ?? 0) >= 0;

    public bool IsZero => (Data?.Value ?? 0) == 0;

    public bool HasRisen => IsPositive && !IsZero;

    public bool HasFallen => !IsPositive;
}

/// <summary>The best place that the player has ever had at the end of an event.</summary>
public sealed class LeaderboardTopRankCSO : DoubleCSO
{
    /// <summary>Stands for a player who has never had a place.</summary>
    public const int DefaultTopRank = int.MaxValue;

    [Needed] public WorldGameEvent gameEvent = null!;

    [Saved("TopRank", Always = true)] private int _topRank = DefaultTopRank;

    public CallbackList<LeaderboardTopRankCSO> OnTopRankChanged { get; set; } = new();

    public WorldGameEvent GameEvent => gameEvent;

    public int TopRank => _topRank;

    public override double Value => _topRank;

    /// <summary>For an <see cref="ActionReceiverCSO"/> of <see cref="EventRedeemedAction"/>.</summary>
    public void OnActionReceived(IAction action)
    {
        if (action is not EventRedeemedAction redeemed) Log.Error($"Only receive {nameof(EventRedeemedAction)} {this}", this);
        else if (redeemed.Event == gameEvent) OnRankAchieved(redeemed.RankAchieved);
    }

    /// <param name="rank">Below 0 for none.</param>
    public void OnRankAchieved(int rank)
    {
        if (rank < 0) return;
        _topRank = Math.Min(_topRank, rank);
        OnTopRankChanged.Invoke(this);
        InvokeValueChanged();
    }
}
