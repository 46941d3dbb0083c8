using Brackwen;
using GameFrameworkV1;

/// <summary>Remembers where each purchase began, so that of several offers of a product only one pays. The payment may arrive after a restart.</summary>
public sealed class LTEOfferPurchaseTracker : AssetContent
{
    /// <summary>Offers by the ids of their products.</summary>
    [Saved("Starters")] private readonly Dictionary<string, string> _starters = [];

    public static LTEOfferPurchaseTracker? Instance => Only<LTEOfferPurchaseTracker>();

    public void TryTrackPurchase(LTEOffer offer)
    {
        _starters[offer.TargetProduct.ProductID] = offer.GlobalContentId;
        SaveLoadStatics.RequestSave(SaveRequestSource.IAP);
    }

    /// <summary>Until then the money for a purchase that seemed to have failed can still arrive.</summary>
    public void Forget(LTEOffer offer)
    {
        if (TryConsumePurchase(offer)) SaveLoadStatics.RequestSave(SaveRequestSource.IAP);
    }

    /// <returns>Whether the purchase began at this offer.</returns>
    public bool TryConsumePurchase(LTEOffer offer) =>
        _starters.GetValueOrDefault(offer.TargetProduct.ProductID) == offer.GlobalContentId && _starters.Remove(offer.TargetProduct.ProductID);
}
