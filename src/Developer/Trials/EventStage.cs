using Engine;
using Varrow;

namespace GameEvent_2024;

/// <summary>Takes the part of a server that names no prizes for a live event, and opens the event's screens.</summary>
public sealed class EventStage : SceneComponent
{
    [Needed] public WorldGameEvent gameEvent = null!;

    private const string Run = "stage";

    public void Announce() => Tell(isJoined: false);

    public void Join() => Tell(isJoined: true);

    /// <summary>Earns what is still missing for the next prize.</summary>
    public void Earn()
    {
        if (gameEvent.CurrMile is { } next) gameEvent.world!.AddGold(next.CashRequired - gameEvent.CashAcquired);
    }

    public void Open() => PopupController.Open<EventPopup_2024>(gameEvent.RootCSO);

    public void OpenRanking() => PopupController.Open<LeaderboardPopup>();

    /// <summary>For whoever has missed one prize.</summary>
    public void OpenOffer()
    {
        PostEventOffer2CSO offer = Assets.Load<PostEventOffer2CSO>("game/universe/event-screen#offer")!;
        offer.SetOffer(gameEvent, gameEvent.MilestoneCount - 1);
        offer.Open();
    }

    private void Tell(bool isJoined)
    {
        GameEventManager events = GameEventManager.Instance!;
        if (!events.worldGameEvents.Contains(gameEvent)) events.worldGameEvents.Add(gameEvent);
        events.TrySetEvent(gameEvent);
        gameEvent.SetServerData(new(EventBench.Answer(gameEvent, Run, EventBench.Day, isJoined, namesPrizes: false)));
    }
}
