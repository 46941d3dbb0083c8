using Engine;
using GameFrameworkV1;
using OstrelExtra;
using OstrelExtra.Composition;
using Varrow.Idle;

/// <summary>The live events, and the one that runs.</summary>
[DeclaredOnly]
public sealed class GameEventManager : AssetContent
{
    public static GameEventManager? Instance => null;

    /// <summary>Null while none runs.</summary>
    public WorldGameEvent? MainEvent => null;
}

/// <summary>Asks the server for live events.</summary>
[DeclaredOnly]
public sealed class GameEventController : SingletonMono<GameEventController>
{
    public void OnAppResumed() { }
}

/// <summary>A live event with a world of its own.</summary>
[DeclaredOnly]
public sealed class WorldGameEvent : AssetContent
{
    public World? world;

    public string? DisplayName => null;

    /// <summary>How often the player has joined.</summary>
    public int JoinCount => 0;

    /// <summary>How many milestones are reached.</summary>
    public int CurrMileIndex => 0;
}

/// <summary>What the next live event will give.</summary>
[DeclaredOnly]
public sealed class GameEventTeaserRewardCalculatorCSO : ComposedSO;
