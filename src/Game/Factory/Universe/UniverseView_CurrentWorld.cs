using KZRA.Core.MVC;

namespace Varrow.Idle;

/// <summary>Hands on the world that the player is in.</summary>
public sealed class UniverseView_CurrentWorld : View<Universe>
{
    public World? CurrentWorld => Data?.Current;

    protected override void Follow(Universe data) => Listen(data.OnWorldSwitched, TriggerChanged_Dynamic);
}
