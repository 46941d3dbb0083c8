using GameFrameworkV1;
using static Varrow.Inventory;

namespace Varrow.Idle;

// Players with a subscription, or without advertisements for good, get the card of a manager who collects diamonds: once.
public sealed partial class WorldMisc
{
    /// <summary>How many were given: 0 or 1.</summary>
    [field: Saved("VIPGift_DiamondCollectorCard")] public int VIPGift_DiamondCollectorCard { get; set; }

    /// <param name="product">What was just bought, if anything: the store may not count it yet.</param>
    public void CheckVIPGift(Product? product)
    {
        if (VIPGift_DiamondCollectorCard > 0 || World.IsEventWorld) return;
        bool isVip = Store.Instance.GetIsVIP();
        Logger.Log<WorldMisc>("Checking VIP Gift. VIP1: {0}...", isVip);
        if (!isVip)
        {
            if (product?.BonusByType(BonusType.AdFreePermanent) is not { amount: > 0 }) return;
            Logger.Log<WorldMisc>("Checking VIP Gift. VIP2: {0}...", true);
        }
        if (World.SupervisorManager.LegendSup_DiamondCollect is not { } collector) return;
        Logger.Log<WorldMisc>("Gifting VIP Manager card ({0}). Waiting to show popup...", 1);
        VIPGift_DiamondCollectorCard = 1;
        using (new ResourceContextual.AllScope("vip_subscription", "")) collector.GrowthModule.CardResource.AddAmount(1);
    }

    public void CheckVIPGift_Instant() => CheckVIPGift(null);

    public void PostHandlePurchase(Product product)
    {
        if (product.BonusByType(BonusType.AdFreePermanent) is not { amount: > 0 } bonus) return;
        Logger.Log<WorldMisc>("PostHandlePurchase product {0} with {1}. Checking VIP Gift...", product.id, bonus.type);
        CheckVIPGift(product);
    }

    public void ResetVIPGift() => VIPGift_DiamondCollectorCard = 0;

    private void OnPurchasesRestored()
    {
        if (World.IsEventWorld) return;
        Logger.Log<WorldMisc>("IAP Restore finish. Checking VIP Gift...");
        CheckVIPGift_Instant();
    }
}
