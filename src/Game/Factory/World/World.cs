using Brackwen.PrestigeFeature;
using Brackwen.StatisticsFeature;
using Engine;
using GameFrameworkV1;

namespace Varrow.Idle;

/// <summary>One factory with all that belongs to it.</summary>
[DeclaredOnly]
public sealed partial class World : AssetContent
{
    public enum State
    {
        None = 0,
        WakingUp = 1,
        Loading = 2,
        Operating = 3,
        Collapsing = 4,
    }

    /// <summary>The player has come here, or has gone elsewhere.</summary>
    public event Action<World>? OnActivationChanged { add { } remove { } }

    /// <summary>Its place in the universe.</summary>
    public int Index => 0;

    public State CurrentState => State.None;

    public bool IsMainWorld => false;

    public bool IsEventWorld => false;

    /// <summary>In how many live events the player has been here.</summary>
    public int JoinCount => 0;

    /// <summary>The player is here.</summary>
    public bool Activated => false;

    /// <summary>The player can walk through it.</summary>
    public bool HasFirstPerson => false;

    public bool AdFree => false;

    public FactoryParameters? Parameters => null;

    public PowerUpManager? PowerUpManager => null;

    public PrestigeContainer? PrestigeContainer => null;

    public RewardManager? RewardManager => null;

    public SupervisorManager? SupervisorManager => null;

    public WorldStatistics? Statistics => null;

    public WorldAssetManager? AssetManager => null;

    /// <summary>What older versions saved; nothing writes there any more.</summary>
    public BinaryDataStorage? DataStorage => null;

    public void Activate() { }

    public void Deactivate() { }

    /// <summary>Labels and figures for a letter to the makers.</summary>
    public IReadOnlyDictionary<string, string> StatisticsDescription() => new Dictionary<string, string>();
}
