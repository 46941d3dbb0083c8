using Engine;
using GameFrameworkV1;
using Shop;
using Varrow.Idle;

/// <summary>Lets time pass in the village, and opens and closes what is there.</summary>
public sealed class DebugPanel_Village : SceneComponent
{
    private static VillageManager? Manager => World.Main?.VillageManager;

    /// <summary>Acts as if the player had last looked at the village this many seconds ago.</summary>
    public void BeAway(double seconds)
    {
        Manager?.Test_BeAway(seconds);
        VillageVisual.Current?.CheckOfflineBonus();
    }

    /// <summary>Other cards lie in the market.</summary>
    public void RefreshShop()
    {
        foreach (VillageShopCardSectionCSO cards in Manager?.FindBeside<VillageShopCardSectionCSO>() ?? []) cards.RefreshVillageShopCardItems();
    }

    /// <summary>Takes away all looks of the statue that the market sells.</summary>
    public void ResetStatueSection()
    {
        foreach (ShopItemStatueCSO item in Manager?.FindBeside<ShopItemStatueCSO>() ?? []) item.Statue.SetAcquired(false);
    }

    /// <summary>Opens the next island, and takes the player there if they are in the village.</summary>
    public void UnlockNextIsland()
    {
        if (Manager?.Islands.FirstOrDefault(static island => !island.IsUnlocked) is not { } next) return;
        next.TryUnlockFree();
        next.Visit();
    }
}
