using Brackwen.PrestigeFeature;

namespace Varrow.Idle;

public sealed partial class World
{
    /// <summary>What hangs on the level changes now.</summary>
    public event Action? OnPrestiged { add { } remove { } }

    public event Action? OnAfterPrestige { add { } remove { } }

    public int PrestigeIndex => 0;

    public Prestige? CurrentPrestigeInfo => null;

    /// <summary>Null on the last level.</summary>
    public Prestige? NextPrestigeInfo => null;

    /// <summary>The level that the player has paid for and not reached yet.</summary>
    public void SetPendingPrestigeIndex(int index) { }

    public void SetPrestigeIndex(int index) { }

    public void ApplyPrestigeBoost() { }
}
