using Brackwen.StatisticsFeature;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;

namespace Varrow.Idle;

/// <summary>All worlds: the factory that every player has, then those of the live events. There is one universe.</summary>
public sealed partial class Universe : AssetContent, ISelector<World>
{
    /// <summary>The main world first. Products name the others by their place.</summary>
    public List<World> worlds = [];

    public UniversalStatistics statistics = new();
    public UniversalStatistics Statistics => statistics;

    public TutorialManager? tutorialManager;
    public TutorialManager? TutorialManager => tutorialManager;

    public GameEventManager? gameEventManager;
    public GameEventManager? GameEventManager => gameEventManager;

    public GiftManager? giftManager;
    public GiftManager? GiftManager => giftManager;

    public WorldValueTrigger? worldValueTrigger;

    public SocialManager? socialManager;
    public SocialManager? SocialManager => socialManager;

    public UniversalCompositions? universalCompositions;
    public UniversalCompositions? UniversalCompositions => universalCompositions;

    public UniversalContentReferencing? contentReferencing;
    public UniversalContentReferencing? ContentReferencing => contentReferencing;

    /// <summary>The player has come to a world, or stays in the one they were in.</summary>
    public CallbackList OnWorldSwitched { get; set; } = new();

    /// <summary>The tickets have changed.</summary>
    public CallbackList<int> Changed { get; set; } = new();

    /// <summary>Null before the game is loaded.</summary>
    public static Universe? Instance => GameplayVariables.Instance.GetUniverse();

    public IReadOnlyList<World> Worlds => worlds;

    public World MainWorld => worlds[0];

    /// <summary>The world of the live event, or the first of those that can have one.</summary>
    public World? LteWorld => GameEventManager?.MainEvent?.world ?? worlds.ElementAtOrDefault(1);

    /// <summary>The one that the player sees.</summary>
    public World? Current => World.Shown;

    /// <summary>In how many live events the player has taken part.</summary>
    public int JoinEventCount => worlds.Sum(world => world.JoinCount);

    /// <summary>Tickets, each of which replaces a video.</summary>
    public long Tickets
    {
        get => Settings.UniversalSettings.Tickets;
        set
        {
            Settings.UniversalSettings.Tickets = value;
            Changed.Invoke(0);
        }
    }

    public IEnumerable<string> GetIdentifiers() => worlds.Select((_, index) => $"World {index + 1}");

    public World? Select(string id) => worlds.Where((_, index) => $"World {index + 1}" == id).FirstOrDefault();

    public void AddTickets(long n)
    {
        if (n > 0) Tickets += n;
    }

    public void SpendTickets(long n)
    {
        if (n > 0) Tickets -= n;
        GameServices.BroadcastService.Broadcast(new TicketSpendBroadcastData());
    }

    /// <summary>Adds what is missing, for the player to see.</summary>
    public void EnsureTickets(int i)
    {
        int missing = (int)(i - Tickets);
        if (missing <= 0) return;
        Tickets = i;
        if (CommonUI.Current is { } ui) ui.SpawnFlyingReward(RewardType.AdTicket, missing, ui.Transform.Position);
    }

    /// <summary>When all contents have begun.</summary>
    public void FinishPendingPrestiges() => worlds.ForEach(static world => world.FinishPendingPrestige());

    public void OnApplicationPaused()
    {
        Logger.Log<Universe>("OnApplicationPaused");
        Current?.OnApplicationPaused();
    }

    public void OnApplicationResumed()
    {
        Logger.Log<Universe>("OnApplicationResumed");
        if (Current is { } world)
        {
            Logger.Log<Universe>("Offline Time: {0}", world.TimeSinceLastActive);
            world.OnApplicationResumed();
        }
        GameEventController.Current?.OnAppResumed();
    }
}
