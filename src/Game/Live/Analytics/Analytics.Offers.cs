/*
 * Reports offers as they are shown, clicked and bought. Showing and buying go through TellOffer,
 * which sends the event and then calls TrackOffer for the publisher; a click goes straight to
 * TrackOffer. Both channels get the same purchase target.
 */
using Selvane.Sdk;
using Varrow.Idle;

namespace Varrow;

public static partial class Analytics
{
    /// <summary>The player reads what is in it.</summary>
    public static void OnOfferShown(IAnalyticalOffer offer) => TellOffer(offer, OfferStatus.Show);

    /// <summary>The player wants to read it. Only the publisher asks for that.</summary>
    public static void OnOfferClicked(IAnalyticalOffer offer) => TrackOffer(offer, OfferStatus.Click, FindPurchaseTarget(offer));

    /// <summary>
    /// The timer and the placement are told only for a purchase.
    /// </summary>
    public static void OnOfferPurchased(IAnalyticalOffer offer) =>
        TellOffer(offer, OfferStatus.Purch, ("purchTimer", Write(offer.PurchaseTimer)), ("Placement", PlacementOf(offer)));

    private static void TellOffer(IAnalyticalOffer offer, OfferStatus status, params ReadOnlySpan<(string, string)> values)
    {
        // Looked up once, so that the event and the publisher cannot differ.
        string target = FindPurchaseTarget(offer);
        Tell(
            ClientFlags.Appsflyer, "offer",
            [("OfferId", offer.ID ?? ""), ("Status", status.ToText()), ("SKU", offer.ProductStoreID ?? ""), .. values, ("price_shown", offer.PriceString ?? ""),
                ("placement_type", InLte ? "lte" : "main"), ("purchase_target", target)]);
        TrackOffer(offer, status, target);
    }

    private static void TrackOffer(IAnalyticalOffer offer, OfferStatus status, string target) => Publisher?.TrackOffer(
        status, offer.ID ?? "", offer.ProductStoreID, offer.CategoryName, PlacementOf(offer), new Dictionary<string, object?> { ["purchase_target"] = target });

    /// <summary>
    /// An offer without an ID gives just "iap_".
    /// </summary>
    private static string PlacementOf(IAnalyticalOffer offer) => "iap_" + offer.ID;

    /// <summary>
    /// A product missing from the inventory is named by its store ID, or left empty, and then no
    /// event is added to it.
    /// </summary>
    private static string FindPurchaseTarget(IAnalyticalOffer offer) =>
        Inventory.Instance.Find(offer.ProductStoreID) is { } product ? FindPurchaseTarget(product) : offer.ProductStoreID ?? "";

    /// <summary>What sells it, and the event at which the player is.</summary>
    private static string FindPurchaseTarget(Inventory.Product product)
    {
        // Falls back to the product's own id if no target is provided. A target "gems" bought in
        // an event named "farm" becomes "gems@farm"; InLte ensures that World.Shown is set.
        string target = AnalyticalPurchaseTargetProvider.Provide(product)?.TargetName ?? product.id;
        return InLte ? $"{target}@{World.Shown!.AnalyticsName}" : target;
    }
}
