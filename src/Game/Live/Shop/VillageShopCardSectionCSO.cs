using Engine;
using KZRA.Core;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;
using Varrow;
using OstrelExtra.Composition;

namespace Shop;

/// <summary>Cards of managers whom the player can use. Some have their turn each day; the others wait.</summary>
public sealed class VillageShopCardSectionCSO : ShopSectionCSO
{
    private const int ActiveSlots = 3;

    public List<VillageShopCardItemCSO> items = [];

    /// <summary>Where cards were sold before; what it still has comes here.</summary>
    public VillageShop? oldVillageShop;

    [Needed] public IntervalActionCSO dailyResetAction = null!;

    /// <summary>For whoever wants others at once.</summary>
    [Needed] public ShopItemBuyerCSO refreshSectionBuyer = null!;

    public CallbackList OnRefreshed { get; set; } = new();

    public IReadOnlyList<VillageShopCardItemCSO> Items => items;

    public override bool IsOffered => base.IsOffered && items.Exists(static card => card.IsActive);

    public void RefreshVillageShopCardItems()
    {
        int left = ActiveSlots;
        foreach (VillageShopCardItemCSO card in items.RandomShuffle()!) card.ResetItem(CanUse(card.defaultSupervisor) && left-- > 0);
        OnRefreshed.Invoke();
    }

    protected override void DoResume()
    {
        base.DoResume();
        TakeOverOldShop();
        Listen(dailyResetAction.OnActionTriggered, OnNewDay);
        Listen(refreshSectionBuyer.OnBought, RefreshVillageShopCardItems);
        Listen(condition, TryBegin);
        foreach (VillageShopCardItemCSO card in items) Listen(card.defaultSupervisor.GrowthModule?.Unlockable.IsAvailable, TryBegin);
        TryBegin();
    }

    private static bool CanUse(Supervisor supervisor) => supervisor.GrowthModule is { } growth && (growth.Unlockable.IsAvailable.Value || growth.Unlockable.IsUnlocked.Value);

    private void TryBegin()
    {
        if (base.IsOffered && !IsOffered) RefreshVillageShopCardItems();
    }

    private void OnNewDay()
    {
        if (!(oldVillageShop.OrNull()?.NextRefreshTime > GameplayStatics.CurrentTime)) RefreshVillageShopCardItems();
    }

    private void TakeOverOldShop()
    {
        if (oldVillageShop.OrNull() is not { Items.Count: > 0 } old) return;
        for (int i = 0; i < items.Count; i++)
        {
            VillageShopCardItem? left = old.Items.ElementAtOrDefault(i);
            items[i].ResetItem(left != null, World?.SupervisorManager?.FindSupervisor(left?.SupervisorId ?? ""), items[i].remaining.TotalValue - (left?.Amount ?? 0));
        }
        old.Clear();
    }
}

/// <summary>The cards of today.</summary>
public sealed class VillageShopCardSectionCSOView : View<VillageShopCardSectionCSO>
{
    public IReadOnlyList<VillageShopCardItemCSO> Cards => Data?.items.FindAll(static card => card.IsActive) ?? [];

    public double RefreshPrice => Data?.refreshSectionBuyer.CurrencyCost?.Cost ?? 0;

    public bool CanRefresh => Data?.refreshSectionBuyer.IsOpen == true;

    public void AttempRefresh() => Data?.refreshSectionBuyer.Purchase(isBought =>
    {
        if (!isBought) MissingMoney.Tell(Data!.refreshSectionBuyer.CurrencyCost!.Currency, UiRect!.MiddleTop());
    });

    protected override void Follow(VillageShopCardSectionCSO data) => Listen(data.OnRefreshed, TriggerChangedAll);
}

/// <summary>Somebody's card on the shelf.</summary>
public sealed class VillageShopCardItemCSOView : ShopItemCSOView_Transaction<VillageShopCardItemCSO>
{
    public Supervisor? Supervisor => Data?.Supervisor;

    public double Left => Data?.remaining.RemainingValue ?? 0;

    protected override void Follow(VillageShopCardItemCSO data)
    {
        base.Follow(data);
        Listen(data.remaining, TriggerChangedAll);
    }
}
