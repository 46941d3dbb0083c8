using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow.Idle;

/// <summary>A good of the older shop. Its children say what it costs, what it gives and when it is sold out.</summary>
public sealed class ShopItem : ComposedSO
{
    public GenericShopItemAnalyticsConfig analyticsConfig = new() { context = "older_shop" };

    /// <summary>Triggered by each purchase.</summary>
    public ActionCSO? action;

    /// <summary>Raised before anything is paid.</summary>
    public CallbackList<ShopItem> OnBeforePurchased { get; set; } = new();

    public CallbackList<ShopItem> OnPurchased { get; set; } = new();

    public GenericShopItemAnalyticsConfig AnalyticsConfig => analyticsConfig;

    /// <summary>Turns a press on the item into a purchase.</summary>
    [field: Authored, Needed] public AShopItemPurchasing PurchasingLogic { get; } = null!;

    public SoldOutCSO? SoldOut { get; private set; }

    public RewardBundleCSO? Rewards { get; private set; }

    public IReadOnlyList<CurrencyCostCSO> Costs { get; private set; } = [];

    public bool IsSoldOut => SoldOut is { Value: true };

    /// <summary>The first currency that does not suffice for all that it has to pay. Null if everything can be paid.</summary>
    public Currency? FindMissing() => Costs.FindMissing();

    /// <summary>Does not ask whether there is enough.</summary>
    public void Purchase()
    {
        OnBeforePurchased.Invoke(this);
        using (new ResourceContextual.AllScope(AnalyticsConfig.Context, AnalyticsConfig.Item))
            foreach (CurrencyCostCSO cost in Costs) cost.SpendAttempt();
        InvokeOnPurchased();
    }

    /// <summary>Gives what was bought, after it is paid for.</summary>
    public void InvokeOnPurchased()
    {
        using (new RewardContextual.RewardContextScope("shop_item")) Rewards?.GiveRewardsToSelectedWorld();
        OnPurchased.Invoke(this);
        action?.TriggerAction();
    }

    protected override void DoWakeUp()
    {
        SoldOut = this.GetChild<SoldOutCSO>();
        Rewards = this.GetChild<RewardBundleCSO>();
        Costs = [.. this.GetChildren<CurrencyCostCSO>()];
        base.DoWakeUp();
    }
}

public abstract class AShopItemPurchasing : AssetContentSaveless
{
    /// <param name="pressed">Where the player hears why not.</param>
    public abstract void AttemptPurchase(ShopItem item, UiRect pressed);
}
