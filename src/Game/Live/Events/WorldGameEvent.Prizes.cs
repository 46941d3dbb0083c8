using System.Diagnostics.CodeAnalysis;
using Brackwen;
using Engine;
using Varrow.Server;

// The prizes come once, whenever the game may end: what is asked for is on disk before the server hears of it, the server answers whoever asks
// again, and one save holds both the prizes and that nothing is asked for any more.
public sealed partial class WorldGameEvent
{
    /// <summary>In real seconds.</summary>
    private const double SaveTimeLimit = 10;

    private const double ClaimBlock = 15;

    [Reset] private double _claimBlockedUntil;

    /// <summary>The run whose prizes were asked for and have not come yet; empty if there is none.</summary>
    [field: Saved("PendingClaimID")] public string PendingClaimID { get; private set; } = "";

    public bool HasPendingClaim => PendingClaimID != "";

    /// <summary>After a failure the player waits a moment before asking for the prizes again.</summary>
    public bool IsClaimBlocked => ClaimBlockedTime > 0;

    public float ClaimBlockedTime => (float)Math.Max(0, _claimBlockedUntil - FrameTime.Seconds);

    /// <summary>The server is being asked for the prizes.</summary>
    [field: Reset] internal bool IsRedeeming { get; private set; }

    public void OnTryClaimFailed() => _claimBlockedUntil = FrameTime.Seconds + ClaimBlock;

    /// <summary>Takes the prizes of an event that is over.</summary>
    /// <param name="onDone">Called with whether there were any prizes, and with what the player got.</param>
    /// <param name="onNetworkError">Called in its place if there was no answer. Then the prizes come later by themselves.</param>
    public void TryRedeem(Action<bool, EventRewardsResult?>? onDone, Action? onNetworkError)
    {
        if (!IsServerEvent) onNetworkError?.Invoke();
        else if (HasPendingClaim) onDone?.Invoke(false, null);
        else Redeem(ServerEventID, onDone, onNetworkError).Forget();
    }

    /// <summary>Pays what the server has answered, once.</summary>
    public bool RedeemPending(string serverEventID, EventRedeemRewardResponseData answer, [NotNullWhen(true)] out EventRewardsResult? result)
    {
        result = null;
        if (serverEventID != PendingClaimID)
        {
            LogError($"Claim pending err: mismatch PendingID - {Name} - passed id {serverEventID} >< pendingID {PendingClaimID}");
            return false;
        }
        bool isCurrent = serverEventID == ServerEventID;
        if (!isCurrent || !LiveData.HasClaimed)
        {
            Log((isCurrent ? "REDEEM EVENT " : "LATE REDEEM EVENT ") + serverEventID);
            IEnumerable<MilestoneConfig> won = answer.MilestoneList.Count > 0
                ? answer.RedeemableMilestones.Select(static entry => new MilestoneConfig(entry))
                : OwnMilestones.Where(own => own.CashRequired <= answer.CashAcquired);
            result = CalculateRewards([.. won], new(answer.LeaderboardRewards));
            using RewardContextual.RewardContextScope scope = new("lte");
            result.givenRewards_Composed = RewardCommons.GiveAll(result.world, result.rewards_Composed, this);
        }
        PendingClaimID = "";
        SaveLoadStatics.RequestSave(SaveRequestSource.ClaimEvent);
        if (isCurrent) LiveData.SetClaimed();
        LeaderboardSystem.Instance?.OnEventClaimed(serverEventID);
        UniversalActionManager.BroadcastUniversal(new EventRedeemedAction(answer));
        return result != null;
    }

    public EventRewardsResult CalculateRewards(IReadOnlyList<MilestoneConfig> milesReached, LeaderboardResultRewards? leaderboardRewards) => new()
    {
        eventWorld = world,
        world = Universe.MainWorld,
        milesReached = milesReached,
        rewards_Composed =
        [
            .. GameEvent_2024.EventEnd.RewardsOf(milesReached),
            .. leaderboardRewards?.Group?.ComposedRewards ?? [],
        ],
    };

    internal void ForgetPendingClaim() => PendingClaimID = "";

    /// <summary>Sends the latest score, so that what was earned offline counts, then asks the server for the prizes.</summary>
    /// <returns>Null if the server did not answer.</returns>
    internal async Task<EventRedeemRewardResponseData?> AskForRewards(string serverEventID)
    {
        IsRedeeming = true;
        try
        {
            if (serverEventID == LastResetServerEventID && !HasAnswered(await Client.Answer<ResponseData>(
                    done => Client.UpdateEventScore(serverEventID, CashAcquired, GetConciseProgressString(), done)))) return null;
            var answer = await Client.Answer<EventRedeemRewardResponseData>(done => Client.RedeemEventReward(serverEventID, done));
            // A success without the event would end it without its prizes.
            return answer.IsError || answer.IsSuccess && answer.Id == serverEventID ? answer : null;
        }
        finally
        {
            IsRedeeming = false;
        }

        static bool HasAnswered(ResponseData answer) => answer.IsSuccess || answer.IsError;
    }

    private async Task Redeem(string serverEventID, Action<bool, EventRewardsResult?>? onDone, Action? onNetworkError)
    {
        Log("REDEEMING EVENT _ SERVER");
        object blocker = (this, "redeemEvent");
        BlockUIStatics.RegisterBlocker(blocker);
        UniversalActionManager.BroadcastUniversal(new EventRedeemingAction(this, serverEventID));
        (PendingClaimID, IsRedeeming) = (serverEventID, true);
        bool isSaved = await SaveLoadStatics.Save(SaveRequestSource.ClaimEvent, SaveTimeLimit);
        EventRedeemRewardResponseData? answer = isSaved ? await AskForRewards(serverEventID) : null;
        IsRedeeming = false;
        BlockUIStatics.UnregisterBlocker(blocker);
        Log($"REDEEMING EVENT _ SUCCESS_SERVER: {answer?.IsSuccess} ERR: {answer?.ErrorCode} _ {answer?.ErrorMessage}");
        if (answer is { IsSuccess: true })
        {
            bool isPaid = RedeemPending(serverEventID, answer, out EventRewardsResult? result);
            onDone?.Invoke(isPaid, result);
            // A player who is still there keeps the world until the next event.
            if (serverEventID == ServerEventID && world is { Activated: false }) ResetEventWorld();
        }
        else if (isSaved && answer == null) onNetworkError?.Invoke();
        else
        {
            PendingClaimID = "";
            onDone?.Invoke(false, null);
        }
    }
}
