using Varrow;

/// <summary>The popups that offer something for sale.</summary>
public sealed class OfferPopupController : AbstractPopupController
{
    public static OfferPopupController? Instance => PopupControllerStatics.FindControllerInstance<OfferPopupController>();

    /// <summary>Does nothing if there is no popup for it.</summary>
    public void Show(ProductOffer offer)
    {
        OfferPopup[] known = [.. PopupPrefabs.OfType<OfferPopup>()];
        if ((Array.Find(known, popup => popup.offer == offer) ?? Array.Find(known, popup => popup.offer == null && offer.forLte)) is not { } popup) return;
        Show(popup, data: offer, dismissCurrent: true);
        offer.TriggerShown();
    }
}

/// <summary>Closes when there is nothing left to buy. Whoever closes it in the last chance has let the offer go.</summary>
public sealed class OfferPopup : MVCViewPopup<ProductOffer>
{
    /// <summary>If null, it is for all offers of live events that have none of their own.</summary>
    public ProductOffer? offer;

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        Listen(ViewData?.StateChanged, CloseIfGone);
    }

    protected override void OnDismissed()
    {
        if (ViewData is { CurrentState: ProductOffer.State.LastChance }) ViewData.ConsumeLastChance();
        base.OnDismissed();
    }

    private void CloseIfGone()
    {
        if (ViewData is { Available: false }) RequestDismiss();
    }
}
