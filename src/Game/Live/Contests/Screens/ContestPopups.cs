using System.Collections;
using Engine;
using GameEvent_2024;
using Pellmark.Variant;
using Varrow;
using Varrow.Idle;

namespace GenericEvent;

/// <summary>Shows a contest for as long as it runs.</summary>
public abstract class ContestPopup : Popup
{
    [Needed] public ContestInstanceView view = null!;

    /// <summary>Knows the player's place.</summary>
    [Needed] public LeaderboardDataLoader loader = null!;

    protected ContestInstance? Instance => view.Data;

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        view.Setup(data as ContestInstance);
        EndWith(view.TearDown);
        if (Instance is not { } instance) return;
        loader.LoadContest(instance.LeaderboardWorker);
        EndWith(loader.Unload);
        Listen(instance.Manager, DismissAfterEnd);
        instance.OnSeen();
    }

    private void DismissAfterEnd()
    {
        if (Instance?.Manager is not { Value: true }) RequestDismiss();
    }
}

/// <summary>How the players of a contest stand, and what their places win.</summary>
public sealed class ContestLeaderboardRewardsPopup : ContestPopup
{
    [Needed] public VariantOverrider look = null!;

    protected override void OnBeginShow(object? data, bool animated)
    {
        look.SetConfig((data as ContestInstance)?.Manager.look);
        base.OnBeginShow(data, animated);
        if (World.Shown is { } world) UniversalActionManager.BroadcastUniversal(OpenEventLeaderboardAction.GetReusable(world));
    }
}

/// <summary>Leads there from other screens.</summary>
public sealed class ContestRankingButton : SceneComponent
{
    [Needed] public ContestInstanceView view = null!;

    public void OnButtonPressed() => PopupController.Open<ContestLeaderboardRewardsPopup>(view.Data);
}

/// <summary>What the player has won in a contest that is over.</summary>
public sealed class ContestEndPopup : Popup
{
    [Needed] public EventEndView end = null!;

    private ContestInstance? _instance;
    private bool _isTaking;

    /// <summary>Everything flies to the header. Without an answer nothing is lost: the button beside the world stays.</summary>
    public void OnTakePressed()
    {
        if (!_isTaking && _instance is { } instance) Take(instance).Forget();
    }

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        (_instance, _isTaking) = (data as ContestInstance, false);
        if (_instance?.LeaderboardWorker is not { } worker) return;
        // Nobody may have answered yet: the place shows when it is known.
        Listen(worker.OnLeaderboardResultsFetched, Show);
        worker.FetchLeaderboardResults(success =>
        {
            if (!success) Show();
        });
    }

    protected override void OnDismissed()
    {
        base.OnDismissed();
        _instance = null;
        end.TearDown();
    }

    /// <summary>It fills the screen, so it appears at once.</summary>
    protected override IEnumerator AnimateShow(float duration, Action listener) => base.AnimateShow(0, listener);

    private void Show()
    {
        if (_instance != null && !_isTaking) end.Setup(_instance.Preview());
    }

    private async Task Take(ContestInstance instance)
    {
        _isTaking = true;
        EventEnd? won = await instance.ClaimAllRemainingRewards();
        if (won != null) end.FlyHome(won);
        else Utils.ShowSystemAlert(T._("General/Oops"), T._("Game/We cannot process your request at the moment. Please try again in a few seconds"),
            T._("General/OK"));
        Dismiss(false);
        if (won != null) RewardCommons.OnBatchingEnded(instance.Manager.World);
    }
}
