using Brackwen.StatisticsFeature;
using Engine;
using GameFrameworkV1;

namespace Varrow.Idle;

/// <summary>All worlds: the factory that every player has, then that of the live event.</summary>
[DeclaredOnly]
public sealed class Universe : AssetContent
{
    public event Action? OnWorldSwitched { add { } remove { } }

    public event Action<World>? OnBeforeCurrentWorldPrestiged { add { } remove { } }

    public event Action<World>? OnCurrentWorldPrestiged { add { } remove { } }

    public IReadOnlyList<World> Worlds => [];

    public World? MainWorld => null;

    /// <summary>That of the live event.</summary>
    public World? LteWorld => null;

    /// <summary>The one that the player sees.</summary>
    public World? Current => null;

    public UniversalStatistics? Statistics => null;

    public TutorialManager? TutorialManager => null;

    public UniversalCompositions? UniversalCompositions => null;

    /// <summary>Each stands for a video that the player need not watch.</summary>
    public long Tickets => 0;

    public void AddTickets(long n) { }

    public void SpendTickets(long n) { }

    public void StartHandlingPurchases() { }

    public void OnApplicationPaused() { }

    public void OnApplicationResumed() { }
}
