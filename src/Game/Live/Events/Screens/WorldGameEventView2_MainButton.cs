using KZRA.Core.MVC;
using Varrow;

namespace GameEvent_2024;

/// <summary>The live event beside the world, from the day before it begins until its prizes are taken.</summary>
public sealed class WorldGameEventView2_MainButton : WorldGameEventView2
{
    /// <summary>False once the prizes are claimed, and for players who did not join in time or are not that far in the game.</summary>
    public bool ButtonAvailable => Live is { IsAvailable: true } live && !live.HasClaimed && (live.HasJoined || !live.HasEnded)
        && Data!.IsNotPrejoinAndHidden() && GameEventManager.IsOpen;

    /// <summary>The button announces an event that has not begun.</summary>
    public bool IsAnnounced => ButtonAvailable && IsIncoming;

    /// <summary>The time until it begins, then until it ends.</summary>
    public double DisplayTime => Started ? RemainingTime : ComingTime;

    public bool CanClaim => Joined && Ended && !Claimed;

    public void OnButtonPressed()
    {
        if (Live == null) return;
        PopupController.Open<EventPopup_2024>(Data!.RootCSO);
        Analytics.OnLteButtonClicked(Data);
    }

    protected override void Follow(WorldGameEvent data)
    {
        base.Follow(data);
        Listen(GameEventManager.Instance?.AccessCondition, Refresh);
        Listen(data.OnMetaChanged, Refresh);
        Report();
    }

    protected override void OnLiveDataStateChanged() => Refresh();

    private void Refresh()
    {
        TriggerChangedAll();
        Report();
    }

    private void Report()
    {
        if (ButtonAvailable) Analytics.OnLteButtonShown(Data);
    }
}

/// <summary>Leads to the event that runs.</summary>
public sealed class GameEventManagerView : View<GameEventManager>
{
    public WorldGameEvent? MainEvent => Data?.MainEvent;

    protected override void Follow(GameEventManager data) => Listen(data.OnMainEventChanged, TriggerChangedAll);
}
