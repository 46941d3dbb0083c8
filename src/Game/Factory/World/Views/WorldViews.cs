using Brackwen.PrestigeFeature;
using KZRA.Core.MVC;

namespace Varrow.Idle;

/// <summary>Hands a world on to the views below.</summary>
public sealed class WorldView : View<World>;

/// <summary>Whether the player is rewarded without watching videos.</summary>
public sealed class WorldView_AdsFree : View<World>
{
    public bool HasAdFree => Data?.AdFree == true;

    public bool NoAdFree => !HasAdFree;

    protected override void Follow(World data, bool follow) => data.Parameters?.AdFree.Follow(TriggerChanged_Dynamic, follow);
}

/// <summary>How many videos the player need not watch.</summary>
public sealed class WorldView_AdTicket : View<World>
{
    public long Tickets => Data?.Universe?.Tickets ?? 0;

    public bool HasTicket => Tickets > 0;

    public bool NoTicket => !HasTicket;

    protected override void Follow(World data, bool follow)
    {
        if (follow) data.Universe?.Changed += OnUniverseChanged;
        else data.Universe?.Changed -= OnUniverseChanged;
    }

    private void OnUniverseChanged(int what) => TriggerChanged_Dynamic();
}

/// <summary>The level of the factory.</summary>
public sealed class WorldView_CurrentPrestige : View<World>
{
    public int PrestigeIndex => Data?.PrestigeIndex ?? 0;

    public Prestige? CurrentPrestigeInfo => Data?.CurrentPrestigeInfo;

    protected override void Follow(World data, bool follow)
    {
        if (follow) data.OnPrestiged += TriggerChanged_Dynamic;
        else data.OnPrestiged -= TriggerChanged_Dynamic;
    }
}

/// <summary>What never changes about a world.</summary>
public sealed class WorldView_Metadata : View<World>
{
    public bool HasFirstPerson => Data?.HasFirstPerson == true;

    public bool IsMainTutorialAvailable => Data?.IsMainTutorialAvailable == true;

    public bool IsMainWorld => Data?.IsMainWorld == true;

    public bool IsEventWorld => Data?.IsEventWorld == true;
}
