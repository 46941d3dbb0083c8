using PiggyBank_v3;

namespace Varrow;

public static partial class Analytics
{
    /// <summary>The player reads what is in it.</summary>
    public static void OnOfferShown(IAnalyticalOffer offer) => TellOffer(offer, "show");

    public static void OnOfferPurchased(IAnalyticalOffer offer) =>
        TellOffer(offer, "purch", ("purchTimer", Write(offer.PurchaseTimer)), ("Placement", "iap_" + offer.ID));

    /// <summary>The first diamonds are in the pig.</summary>
    public static void OnPiggyBankV3SaveStart(PiggyBankV3Manager piggyBank) => TellPiggyBank("piggy_bank_start", piggyBank);

    /// <summary>It is full.</summary>
    public static void OnPiggyBankV3SaveFinish(PiggyBankV3Manager piggyBank) => TellPiggyBank("piggy_bank_finish", piggyBank);

    private static void TellPiggyBank(string name, PiggyBankV3Manager piggyBank) => Tell(
        ClientFlags.All, name, ("piggy_size", piggyBank.CurrentPig?.nameTag ?? ""), ("count", Write(piggyBank.TotalBreakCount)), ("max_value", Write(piggyBank.Capacity)));

    private static void TellOffer(IAnalyticalOffer offer, string status, params ReadOnlySpan<(string, string)> values) => Tell(
        ClientFlags.Appsflyer, "offer",
        [("OfferId", offer.ID ?? ""), ("Status", status), ("SKU", offer.ProductStoreID ?? ""), .. values, ("price_shown", offer.PriceString ?? ""),
            ("placement_type", InLte ? "lte" : "main"), ("purchase_target", FindPurchaseTarget(offer))]);

    private static string FindPurchaseTarget(IAnalyticalOffer offer) =>
        (Inventory.Instance?.Find(offer.ProductStoreID) is { } product ? AnalyticalPurchaseTargetProvider.Provide(product)?.TargetName : null) ?? offer.ProductStoreID ?? "";
}
