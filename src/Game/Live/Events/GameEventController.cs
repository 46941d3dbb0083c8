using Engine;
using OstrelExtra;
using Varrow.Server;

/// <summary>Keeps the game in step with the server's live events.</summary>
[DeclaredOnly]
public sealed class GameEventController : SingletonMono<GameEventController>
{
    /// <summary>Asks which event there is. Who asks meanwhile shares the answer.</summary>
    /// <param name="onFetchSuccess">Waits for the next answer that comes.</param>
    public void MainFetch(bool blocking, Action? onFetchSuccess) { }

    public void FirstGameFetch() { }

    public void TryMainFetchBlockingIfNoEvent() { }

    /// <summary>Leads the player home from an event that is over, to the prizes.</summary>
    public void CheckForceCollect() { }

    /// <summary>Invites the player, twice at most.</summary>
    public void TryNoticeMainEvent() { }

    public void TryShowEventPopup(WorldGameEvent evt, Action? onBeginShow) { }

    public void UpdateScoreToServer(WorldGameEvent evt, Action<bool>? onComplete) { }

    public void UpdateDetailedProgress(WorldGameEvent evt, Action<bool>? onComplete) { }

    public void TryCollectPendings(bool blocking) { }

    /// <summary>Asks again for prizes whose answer was lost.</summary>
    public void TryCollectPending(WorldGameEvent? evt, bool blocking, Action<ErrorCode>? onError) { }

    /// <summary>Shows what the player has got, then what is offered after it.</summary>
    public void ProcessEndingRewardResult(EventRewardsResult rewardResult, Action? onRewardDisplayCompleted) { }

    public void OnAppResumed() { }
}
