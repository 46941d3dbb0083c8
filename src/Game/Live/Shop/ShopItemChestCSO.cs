using Engine;
using OstrelExtra.Composition;
using Varrow;

namespace Shop;

/// <summary>Sells a kind of chest. While the player has one that is closed, it opens that instead.</summary>
public sealed class ShopItemChestCSO : ShopItemCSO
{
    [Needed] public ChestCSO targetChest = null!;

    public ChestCSO Chest => targetChest;

    public bool IsOpenChestMode => targetChest.UnqueuedCount > 0;

    public override bool IsOffered => IsOpenChestMode || base.IsOffered && (CurrentBuyer is { RequirementType: BuyingRequirementType.Currency }
        ? targetChest.RewardGenerator.IsWorthBuying(targetChest) : targetChest.RewardGenerator.IsWorthOpening(targetChest));

    /// <summary>Opens a chest that is there, or gets one and opens that.</summary>
    public override void AttemptPurchase()
    {
        if (IsOpenChestMode) OpenChest();
        else Buy(CurrentBuyer, OpenChest);
    }

    public void OpenChest() => targetChest.QueueOpenChest(1, Report);

    /// <summary>Buys as many chests as the player can pay, up to this number. What is in them is shown together.</summary>
    public void PurchaseBatch(int amount)
    {
        ShopItemBuyerCSO? buyer = CurrentBuyer;
        int bought = 0;
        for (int i = 0; i < amount && bought == i; i++) Buy(buyer, () => bought++);
        OpenBatch(bought);
    }

    public void OpenBatch(int amount)
    {
        List<ChestOpenResult> results = [];
        for (int i = 0; i < amount; i++)
            if (targetChest.OpenChest(out ChestOpenResult? result)) results.Add(result!);
        results.ForEach(Report);
        if (results.Count > 0) targetChest.RegisterBatchOpenResult(results);
    }

    protected override ShopItemBuyerCSO? FindBuyer() => IsOpenChestMode ? null : base.FindBuyer();

    protected override void OnBought(ShopItemBuyerCSO buyer)
    {
        targetChest.AddChest(1);
        Analytics.OnGetItemChest(targetChest.ChestType, "shop");
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(targetChest.OnCountChanged, TryRefreshCurrentBuyer);
    }

    private void Report(ChestOpenResult result) => RewardCommons.SendAnalyticsEvent_ChestOpen(result, analyticsContext);
}

/// <summary>Calls while there is a chest to open, or one for nothing.</summary>
public sealed class ShopItemChestNotiCSO : NotiCSO
{
    [Needed] public ShopItemChestCSO chestItem = null!;

    /// <summary>Shows no badge for a chest that costs a video.</summary>
    public bool ignoreVideos;

    protected override bool FindNoti() => chestItem.IsOpenChestMode
        || chestItem.IsOffered && chestItem.CurrentBuyer is { } buyer
            && (buyer.RequirementType == BuyingRequirementType.Free || buyer.RequirementType == BuyingRequirementType.RV && !ignoreVideos);

    protected override void DoResume()
    {
        base.DoResume();
        Listen(chestItem.OnCurrentBuyerChanged, CheckNoti);
        Listen(chestItem.Chest.OnCountChanged, CheckNoti);
        CheckNoti();
    }
}

/// <summary>Calls while a video still brings the item today.</summary>
public sealed class ShopItemVideoNotiCSO : NotiCSO
{
    [Needed] public ShopItemCSO item = null!;

    protected override bool FindNoti() => item is { IsOffered: true, CurrentBuyer.RequirementType: BuyingRequirementType.RV };

    protected override void DoResume()
    {
        base.DoResume();
        Listen(item.OnCurrentBuyerChanged, CheckNoti);
        CheckNoti();
    }
}
