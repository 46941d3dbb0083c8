using Engine;
using KZRA.Core.MVC;
using Varrow;

namespace Village.Island;

/// <summary>An island among the others, and the sign at the bridge to it.</summary>
public sealed class IslandView : View<Island>
{
    /// <summary>The place where the player pays for the island.</summary>
    [Needed] public UiRect till = null!;

    public bool IsUnlocked => Data is { IsUnlocked: true };

    public bool IsCurrentIsland => Data is { IsActive: true };

    public bool CanVisit => IsUnlocked && !IsCurrentIsland;

    /// <summary>There are enough houses for the island; only the price is left.</summary>
    public bool IsForSale => Data is { IsUnlocked: false, IsAvailable: true };

    public bool CanUnlock => IsForSale && Data!.IsEnoughCurrency;

    /// <summary>What stands on the bridge's button. A bridge that the player can pay for is built by itself at the next start.</summary>
    public string BridgeText => T._(CanUnlock ? "Village/Now or next time" : "Village/Build the bridge");

    /// <summary>More houses are needed first.</summary>
    public bool IsFar => Data is { IsAvailable: false };

    public double Price => Data?.UnlockCost.amount ?? 0;

    /// <summary>Something waits for the player there.</summary>
    public bool HasNoti => CanVisit && Data!.HasNoti || CanUnlock;

    public string About => Data is { } island ? T._(island.displayNameKey + " about") : "";

    /// <summary>Open doors here, or those that the bridge waits for.</summary>
    public int HouseCount => IsUnlocked ? NumUnlockedHouses : Math.Min(HousesBefore, NumRequiredHouses);

    public int HouseGoal => IsUnlocked ? TotalNumHouses : NumRequiredHouses;

    public int NumUnlockedHouses => Data?.OpenDoors ?? 0;

    public int TotalNumHouses => Data?.Buildings.Count ?? 1;

    /// <summary>Open doors on the island before it, which brings the next one nearer.</summary>
    public int HousesBefore => Before?.OpenDoors ?? 0;

    public int NumRequiredHouses => Before?.BuildingsNumToUnlockNextIsland ?? 0;

    private Island? Before => Data is { Index: > 0 } island ? island.VillageManager?.Islands[island.Index - 1] : null;

    public void Visit()
    {
        if (CanVisit) Data!.Visit();
    }

    public void Unlock()
    {
        if (IsForSale && !CanUnlock) MissingMoney.Tell(Data!.UnlockCost.currency, till.MiddleTop());
        else Data?.TryUnlock();
    }

    protected override void Follow(Island data)
    {
        Listen(data.OnUnlockChanged, TriggerChangedAll);
        Listen(data.OnStatusChanged, TriggerChangedAll);
        Listen(data.VillageManager?.OnBuildingUnlockChanged, TriggerChangedAll);
    }
}
