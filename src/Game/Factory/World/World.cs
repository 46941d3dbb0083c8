using Engine;
using GameFrameworkV1;

namespace Varrow.Idle;

/// <summary>One factory with all that belongs to it.</summary>
[DeclaredOnly]
public sealed partial class World : AssetContent
{
    /// <summary>The player has come here, or has gone elsewhere.</summary>
    public event Action<World>? OnActivationChanged { add { } remove { } }

    /// <summary>The prestige level has changed, and what hangs on it does so now.</summary>
    public event Action? OnPrestiged { add { } remove { } }

    public event Action? OnAfterPrestige { add { } remove { } }

    /// <summary>Its place in the universe.</summary>
    public int Index => 0;

    public bool IsMainWorld => false;

    public bool IsEventWorld => false;

    /// <summary>The player is here.</summary>
    public bool Activated => false;

    public int PrestigeIndex => 0;

    /// <summary>The player can walk through it.</summary>
    public bool HasFirstPerson => false;

    public bool AdFree => false;

    /// <summary>What older versions saved; nothing writes there any more.</summary>
    public BinaryDataStorage? DataStorage => null;

    /// <summary>Labels and figures for a letter to the makers.</summary>
    public IReadOnlyDictionary<string, string> StatisticsDescription() => new Dictionary<string, string>();
}
