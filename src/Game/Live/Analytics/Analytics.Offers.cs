namespace Varrow;

public static partial class Analytics
{
    /// <summary>The player reads what is in it.</summary>
    public static void OnOfferShown(IAnalyticalOffer offer) => TellOffer(offer, "show");

    public static void OnOfferPurchased(IAnalyticalOffer offer) =>
        TellOffer(offer, "purch", ("purchTimer", Write(offer.PurchaseTimer)), ("Placement", "iap_" + offer.ID));

    private static void TellOffer(IAnalyticalOffer offer, string status, params ReadOnlySpan<(string, string)> values) => Tell(
        ClientFlags.Appsflyer, "offer",
        [("OfferId", offer.ID ?? ""), ("Status", status), ("SKU", offer.ProductStoreID ?? ""), .. values, ("price_shown", offer.PriceString ?? ""),
            ("placement_type", InLte ? "lte" : "main"), ("purchase_target", FindPurchaseTarget(offer))]);

    private static string FindPurchaseTarget(IAnalyticalOffer offer) =>
        (Inventory.Instance?.Find(offer.ProductStoreID) is { } product ? AnalyticalPurchaseTargetProvider.Provide(product)?.TargetName : null) ?? offer.ProductStoreID ?? "";
}
