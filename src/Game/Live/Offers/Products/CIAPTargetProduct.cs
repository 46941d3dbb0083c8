using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;
using OstrelExtra.Composition;
using Varrow;

/// <summary>A product of the store, for whoever sells it. Tells them when the player has paid, wherever that began.</summary>
public sealed class CIAPTargetProduct : ComposedSO
{
    /// <summary>The product's id in the store.</summary>
    public string productID = "";

    /// <summary>Says among the contents whether the player owns it.</summary>
    public BoolCSOByIBool? outBoolCSO_IsProductPurchased;

    private readonly BasicBool _isPurchased = new();
    private string? _overridingProductId;

    /// <summary>The player has pressed the button here.</summary>
    public CallbackList<CIAPTargetProduct> OnBeforePurchaseTriggered { get; set; } = new();

    /// <summary>What is given now is saved together with the purchase.</summary>
    public CallbackList<CIAPTargetProduct> OnPurchased { get; set; } = new();

    public string ProductID => _overridingProductId ?? productID;

    /// <summary>Null if the catalogue does not have it.</summary>
    public Inventory.Product? Product => Inventory.Instance.Find(ProductID);

    /// <summary>The purchase that begins now was asked for here, not by somebody else who sells the same.</summary>
    public bool IsBeginning { get; private set; }

    /// <summary>Sells another one in its place. For before the game begins: who has a price by then keeps it.</summary>
    /// <param name="productId">None for its own.</param>
    public void SetOverridingProductId(string? productId) => _overridingProductId = productId;

    /// <param name="context">Where the player is, for reports.</param>
    public void TriggerPurchase(string? context)
    {
        IsBeginning = true;
        try
        {
            OnBeforePurchaseTriggered.Invoke(this);
            Store.Instance.Purchase(ProductID, context);
        }
        finally
        {
            IsBeginning = false;
        }
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        outBoolCSO_IsProductPurchased?.Setup(_isPurchased);
        Listen(Store.Instance.Purchased, OnPurchaseSuccess);
    }

    protected override void DoResume()
    {
        base.DoResume();
        RefreshPurchased();
    }

    protected override void DoShutdown()
    {
        outBoolCSO_IsProductPurchased?.Teardown();
        base.DoShutdown();
    }

    private void OnPurchaseSuccess(string bought)
    {
        if (bought == ProductID) OnPurchased.Invoke(this);
        RefreshPurchased();
    }

    private void RefreshPurchased() => _isPurchased.SetValue(Product is { Purchased: true });
}

/// <summary>Gives a bundle to whoever buys a product.</summary>
public sealed class CIAPProductToBonus : ComposedSO
{
    [Needed] public CIAPTargetProduct targetProduct = null!;
    [Needed] public RewardBundleCSO rewardBundle = null!;

    public CIAPTargetProduct TargetProduct => targetProduct;

    public RewardBundleCSO RewardBundle => rewardBundle;

    private bool MayBeGiven => rewardBundle.Rewardable is not { Meets: false };

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(targetProduct.OnPurchased, Give);
    }

    private void Give(CIAPTargetProduct product)
    {
        // Beside another one, a bundle can be an extra for some players. But nobody pays for nothing.
        if (!MayBeGiven && !IsLastResort(product.ProductID)) return;
        using RewardContextual.RewardContextScope context = new("iap_" + product.ProductID);
        rewardBundle.GiveRewardsToSelectedWorld();
    }

    /// <summary>It is the first of all bundles of the product, and none may be given.</summary>
    private bool IsLastResort(string productId)
    {
        CIAPProductToBonus[] all = [.. ContentSearch.All<CIAPProductToBonus>().Where(other => other.targetProduct.ProductID == productId)];
        return all.FirstOrDefault() == this && !Array.Exists(all, static other => other.MayBeGiven);
    }
}

/// <summary>A product with its price, and the button that buys it.</summary>
public sealed class CIAPTargetProductView : View<CIAPTargetProduct>
{
    /// <summary>Raised with the id of the product.</summary>
    public DesignerEvent<string> onPurchaseSuccess = new();

    public Inventory.Product? Product => Data?.Product;

    public string ProductID => Product?.id ?? "";

    public string? LocalizedPriceString => Product?.LocalizedPriceString;

    public void AttemptPurchase()
    {
        if (Product == null) Logger.Error<CIAPTargetProductView>("No product. {0}", this);
        else Data!.TriggerPurchase(PurchaseContext.At(this, ProductID));
    }

    protected override void Follow(CIAPTargetProduct data) => Listen(data.OnPurchased, product => onPurchaseSuccess.Invoke(product.ProductID));
}
