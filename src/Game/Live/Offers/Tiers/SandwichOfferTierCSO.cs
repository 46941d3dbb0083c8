using Brackwen;
using KZRA.Core.CallbackLists;
using Shop;
using Varrow;

namespace SandwichOffer;

/// <summary>A part of an offer. It can be had once, and behind the one before it.</summary>
public sealed class SandwichOfferTierCSO : ShopItemCSO
{
    public CallbackList<SandwichOfferTierCSO> OnTierClaimed { get; set; } = new();

    public SandwichOfferCSO Offer { get; internal set; } = null!;

    /// <summary>Null for the first one.</summary>
    public SandwichOfferTierCSO? Previous { get; internal set; }

    public int Index => Previous == null ? 0 : Previous.Index + 1;

    [field: Saved("Bought")] public bool Bought { get; private set; }

    /// <summary>The player pays for it with real money.</summary>
    public bool IsPaid => Price != null;

    public bool IsBeingPaid => Price is { } price && Store.Instance.IsBuying(price.ProductID);

    /// <summary>What stands on the button: the price, a video, or that it is free.</summary>
    public string BuyingText =>
        Price?.Product?.LocalizedPriceString ?? T._(buyers[0].RequirementType == BuyingRequirementType.RV ? "Offer/Video" : "Shop/Free");

    private CIAPTargetProduct? Price => buyers[0].TargetProduct;

    public void ResetAll()
    {
        Bought = false;
        TryRefreshCurrentBuyer();
    }

    /// <summary>Where the first bundle is empty, another one takes its place: the first that the player may have now.</summary>
    protected override RewardBundleCSO? OwnRewards => OwnBundles is [var first, ..] && first.IsValid() ? first
        : OwnBundles.FirstOrDefault(static bundle => bundle.IsValid() && MayHave(bundle)) ?? OwnBundles.LastOrDefault();

    /// <summary>Takes the part without paying. For developers.</summary>
    public void Test_Take() => OnBought(CurrentBuyer ?? buyers[0]);

    protected override string RewardContext => $"{Offer.ReportedAs}_{Offer.Name}_tier{Index + 1}_{(IsPaid ? "paid" : "free")}";

    protected override ShopItemBuyerCSO? FindBuyer() => Bought || Previous is { Bought: false } || !MayHave(RewardBundle) ? null : base.FindBuyer();

    protected override void OnBought(ShopItemBuyerCSO buyer)
    {
        // What was paid for comes in any case.
        if (CurrentBuyer != buyer && !IsPaid) return;
        base.OnBought(buyer);
        Bought = true;
        SaveLoadStatics.RequestSave(SaveRequestSource.Manual);
        Analytics.OnSandwichTierUnlock(Offer.ReportedAs, Index + 1);
        OnTierClaimed.Invoke(this);
    }

    protected override void DoResume()
    {
        base.DoResume();
        if (Previous != null) Listen(Previous.OnTierClaimed, TryRefreshCurrentBuyer);
        foreach (RewardBundleCSO bundle in OwnBundles) Listen(bundle.Rewardable, OnMayHaveChanged);
    }

    private static bool MayHave(RewardBundleCSO? bundle) => bundle?.Rewardable is not { Meets: false };

    /// <summary>Perhaps there is something else in it now.</summary>
    private void OnMayHaveChanged()
    {
        TryRefreshCurrentBuyer();
        OnCurrentBuyerChanged.Invoke(this);
    }
}
