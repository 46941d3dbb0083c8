using Engine;
using Varrow;

namespace GameEvent_2024;

/// <summary>Takes the part of a server that names no prizes for a live event, and opens the event's screens.</summary>
public sealed class EventStage : SceneComponent
{
    [Needed] public WorldGameEvent gameEvent = null!;
    [Needed] public MilestoneListView ladder = null!;

    /// <summary>Speaks of it in the poster's place.</summary>
    [Needed] public TutorialStep lesson = null!;

    /// <summary>What its poster promises besides the prizes.</summary>
    public List<RewardType> alsoPromised = [];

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
        PostEventOffer2CSO offer = Load<PostEventOffer2CSO>("offer");
        offer.SetOffer(gameEvent, gameEvent.MilestoneCount - 1);
        offer.Open();
    }

    protected override void OnEnabled()
    {
        (Load<GameEventNoticeManager>("invitations").tutorial, Load<GameEventTeaserRewardCalculatorCSO>("poster").extraRewardTypes) = (lesson, alsoPromised);
    }

    /// <summary>What all events share.</summary>
    private static T Load<T>(string id) where T : AuthoredAsset => Assets.Load<T>("game/universe/event-screen#" + id)!;

    private void Tell(bool isJoined)
    {
        GameEventManager events = GameEventManager.Instance!;
        if (!events.worldGameEvents.Contains(gameEvent)) events.worldGameEvents.Add(gameEvent);
        // Whoever tries it out needn't have come that far.
        events.accessCondition = null;
        events.TrySetEvent(gameEvent);
        gameEvent.SetServerData(new(EventBench.Answer(gameEvent, Run, 3 * EventBench.Day, isJoined, namesPrizes: false)));
        ladder.ResetForEvent(gameEvent);
    }
}
