using Brackwen.PrestigeFeature;
using KZRA.Core.MVC;

namespace Varrow.Idle;

/// <summary>Whether the player is rewarded without watching videos.</summary>
public sealed class WorldView_AdsFree : View<World>
{
    public bool HasAdFree => Data?.AdFree == true;

    public bool NoAdFree => !HasAdFree;

    protected override void Follow(World data) => Listen(data.Parameters.AdFree, TriggerChanged_Dynamic);
}

/// <summary>How many videos the player need not watch.</summary>
public sealed class WorldView_AdTicket : View<World>
{
    public long Tickets => Data?.Universe.Tickets ?? 0;

    public bool HasTicket => Tickets > 0;

    public bool NoTicket => !HasTicket;

    protected override void Follow(World data) => Listen(data.Universe.Changed, TriggerChanged_Dynamic);
}

/// <summary>The level of the factory.</summary>
public sealed class WorldView_CurrentPrestige : View<World>
{
    public int PrestigeIndex => Data?.PrestigeIndex ?? 0;

    public Prestige? CurrentPrestigeInfo => Data?.CurrentPrestigeInfo;

    protected override void Follow(World data) => Listen(data.OnPrestiged, TriggerChanged_Dynamic);
}

/// <summary>What never changes about a world.</summary>
public sealed class WorldView_Metadata : View<World>
{
    public bool HasFirstPerson => Data?.HasFirstPerson == true;

    public bool IsMainTutorialAvailable => Data?.IsMainTutorialAvailable == true;

    public bool IsMainWorld => Data?.IsMainWorld == true;

    public bool IsEventWorld => Data?.IsEventWorld == true;
}
