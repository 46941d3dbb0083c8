using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;

/// <summary>The live events, and the one that the server speaks of.</summary>
public sealed class GameEventManager : AssetContentSaveless
{
    public List<WorldGameEvent> worldGameEvents = [];

    /// <summary>What the player must have reached to take part.</summary>
    public AConditionCSO? accessCondition;

    public GameEventManager() => WorldGameEventRewardsCacher = new(this);

    public static GameEventManager? Instance => Only<GameEventManager>();

    public IReadOnlyList<WorldGameEvent> WorldGameEvents => worldGameEvents;

    public AConditionCSO? AccessCondition => accessCondition;

    /// <summary>The player has come far enough to take part.</summary>
    public static bool IsOpen => Instance?.accessCondition is not { Meets: false };

    /// <summary>Null while there is none.</summary>
    [field: Reset] public WorldGameEvent? MainEvent { get; private set; }

    public WorldGameEventRewardsCacher WorldGameEventRewardsCacher { get; }

    /// <summary>Raised with the event that takes the place of the last one.</summary>
    public CallbackList<WorldGameEvent?> OnMainEventChanged { get; set; } = new();

    public void TrySetEvent(WorldGameEvent? evt)
    {
        if (evt == MainEvent) return;
        MainEvent = evt;
        OnMainEventChanged.Invoke(evt);
    }

    protected override void DoResume()
    {
        base.DoResume();
        foreach (WorldGameEvent evt in worldGameEvents) Listen(evt.OnLiveDataChanged, static () => GameEventController.Current?.OnAnyEventLiveDataChanged());
        GameEventController.Current?.FirstGameFetch();
    }
}
