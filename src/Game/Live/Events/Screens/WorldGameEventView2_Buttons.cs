using Engine;

namespace GameEvent_2024;

/// <summary>What the player can do on an event's screen: take part, go there, take the prizes.</summary>
public sealed class WorldGameEventView2_Buttons : WorldGameEventView2
{
    [Needed] public EventPopup_2024 popup = null!;

    public bool HasBtn_Join => IsRemaining && !Joined;

    public bool HasBtn_Enter => Joined && !Claimed && !Entered && !Ended;

    public bool HasBtn_Collect => Joined && !Claimed && Ended;

    public bool HasBtn_OK => !HasBtn_Join && !HasBtn_Enter && !HasBtn_Collect;

    public bool IsClaimBlocked => Data is { IsClaimBlocked: true };

    public bool CanCollect => HasBtn_Collect && !IsClaimBlocked;

    public void OnOKPressed() => popup.Dismiss(false);

    public void OnJoinPressed()
    {
        if (Data is not { } joined || popup.IsJoining) return;
        popup.IsJoining = true;
        joined.TryJoin(
            success =>
            {
                if (success)
                {
                    popup.TearOff(() => TryEnterEvent(joined));
                    return;
                }
                popup.IsJoining = false;
                GameEventController.Current?.MainFetch(blocking: true, null);
            },
            () =>
            {
                popup.IsJoining = false;
                Utils.ShowOfflineAlert();
            });
    }

    public void OnEnterPressed()
    {
        if (Data is not { } entered) return;
        popup.Dismiss(false);
        TryEnterEvent(entered);
    }

    public void TryEnterEvent(WorldGameEvent entered)
    {
        if (entered.CheckAllowEnter(out bool needFetch, out bool showOffline))
        {
            entered.CheckOnEnter();
            GameplayStatics.RequestWorldSwitch(entered.world,
                () => LeaderboardSystem.Instance?.TryFetchEventLeaderboard(entered.ServerEventID, blocking: true, null));
            return;
        }
        if (needFetch) GameEventController.Current?.MainFetch(blocking: true, null);
        if (showOffline) Utils.ShowOfflineAlert();
    }

    public void OnCollectPressed()
    {
        if (Data is not { IsClaimBlocked: false } ended) return;
        if (ended.HasPendingClaim)
        {
            GameEventController.Current?.TryCollectPending(ended, blocking: true, _ => Fail(ended));
            return;
        }
        ended.TryRedeem(
            (success, result) =>
            {
                if (success) popup.TakeHome(result!);
                else Fail(ended);
            },
            () => Fail(ended));
    }

    /// <summary>Nothing is lost: the button is grey for a moment, then the player can ask again.</summary>
    private void Fail(WorldGameEvent ended)
    {
        ended.OnTryClaimFailed();
        TriggerChangedAll();
        Utils.ShowSystemAlert(T._("General/Oops"), T._("Game/We cannot process your request at the moment. Please try again in a few seconds"),
            T._("General/OK"));
    }
}
