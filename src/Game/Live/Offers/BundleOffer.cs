using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow;

/// <summary>A bundle for real money. All that is in it is in sight, on a popup of its own.</summary>
public abstract class BundleOffer : ComposedSO, IShopOffer
{
    [LocaleKey] public string displayName = "";
    [LocaleKey] public string about = "";
    public Sprite? picture;

    /// <summary>How often it can be bought.</summary>
    [LocaleKey] public string limit = "Offer/Once";

    /// <summary>Gives the bundle to whoever pays.</summary>
    [Needed] public CIAPProductToBonus productToBonus = null!;

    public CallbackList OnOfferChanged { get; set; } = new();

    public CIAPProductToBonus ProductToBonus => productToBonus;

    /// <summary>What is sold now.</summary>
    public virtual CIAPTargetProduct TargetProduct => productToBonus.TargetProduct;

    public string Title => T._(displayName);

    public string About => T._(about);

    public Sprite? Picture => picture;

    public string ButtonText => Product?.LocalizedPriceString ?? "";

    public abstract bool IsOffered { get; }

    public virtual double RemainingTime => 0;

    protected override bool DoHasPersistentData => false;

    private Inventory.Product? Product => TargetProduct.Product;

    /// <summary>Nobody loses what they are reading or paying for.</summary>
    internal bool IsInHands => Store.Instance?.IsBuying(TargetProduct.ProductID) == true
        || GamePopupCSO.Instance?.IsShowing(popup => popup is BundleOfferPopup { ViewData: var read } && read == this) == true;

    public void Open() => PopupController.Instance?.Show<BundleOfferPopup>(data: this, dismissCurrent: false);

    /// <summary>The player reads it, and so it needn't open by itself any more.</summary>
    public virtual void OnOfferDisplayed()
    {
        PopupQueuer.Instance.Remove(entry => entry.data == this);
        Report(Analytics.OnOfferShown);
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(productToBonus.TargetProduct.OnPurchased, Receive);
    }

    protected virtual void OnBought() { }

    private void Receive()
    {
        Report(Analytics.OnOfferPurchased);
        OnBought();
        OnOfferChanged.Invoke();
    }

    private void Report(Action<IAnalyticalOffer> tell)
    {
        if (Product is { } product) tell(new SimpleAnalyticalOffer(product, (long)(RemainingTime * 1000), "popup"));
    }
}

/// <summary>Closes when the bundle is bought.</summary>
public sealed class BundleOfferPopup : MVCViewPopup<BundleOffer>
{
    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        if (ViewData == null) return;
        ViewData.OnOfferDisplayed();
        ViewData.TargetProduct.OnPurchased += Close;
    }

    protected override void OnDismissed()
    {
        if (ViewData != null) ViewData.TargetProduct.OnPurchased -= Close;
        base.OnDismissed();
    }

    private void Close(CIAPTargetProduct product) => RequestDismiss();
}

public sealed class BundleOfferView : OfferView<BundleOffer>
{
    public IReadOnlyList<IComposedReward>? Goods => Data?.ProductToBonus.RewardBundle.Rewards;

    /// <summary>What it would cost else, and how often there is one.</summary>
    public string? Note => Data == null ? null : $"{T._(Data.limit)} {string.Format(T._("Offer/Worth in shop"), ShopWorth.Of(Goods!, Data.World))}";

    public CIAPTargetProduct? Product => Data?.TargetProduct;
}
