using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;

/// <summary>The live events, and the one that runs.</summary>
[DeclaredOnly]
public sealed class GameEventManager : AssetContent
{
    public List<WorldGameEvent> worldGameEvents = [];

    /// <summary>Seconds that the offer after an event stays.</summary>
    public float postOfferDuration = 86_400;

    /// <summary>What the player must have reached to take part.</summary>
    public AConditionCSO? accessCondition;

    public static GameEventManager? Instance => null;

    public IReadOnlyList<WorldGameEvent> WorldGameEvents => worldGameEvents;

    public float PostOfferDuration => postOfferDuration;

    public AConditionCSO? AccessCondition => accessCondition;

    /// <summary>The one that the server speaks of; null while there is none.</summary>
    public WorldGameEvent? MainEvent => null;

    public WorldGameEventRewardsCacher WorldGameEventRewardsCacher { get; } = new();

    /// <summary>With the new one.</summary>
    public CallbackList<WorldGameEvent?> OnMainEventChanged { get; set; } = new();
}
