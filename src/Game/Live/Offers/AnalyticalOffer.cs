using Varrow;

/// <summary>What reports say of an offer, whatever kind it is.</summary>
public interface IAnalyticalOffer
{
    /// <summary>Reports name the place of the purchase after it.</summary>
    string? ID { get; }
    string? ProductStoreID { get; }

    /// <summary>The milliseconds that were left when it was bought.</summary>
    long PurchaseTimer { get; }
    string? PurchaseContext { get; }
    string? PriceString { get; }
    float PriceFloat { get; }
    string? CurrencyIso { get; }
    string? TransactionID { get; }
    string? Receipt { get; }
    string? CategoryName { get; }
}

public readonly record struct SimpleAnalyticalOffer : IAnalyticalOffer
{
    /// <summary>To tell that it was seen.</summary>
    public SimpleAnalyticalOffer(string id, string productStoreID, string analyticsSKUGroup) =>
        (ID, ProductStoreID, CategoryName, AnalyticsSKUGroup) = (id, productStoreID, analyticsSKUGroup, analyticsSKUGroup);

    /// <summary>To tell that it was bought.</summary>
    public SimpleAnalyticalOffer(string? id, string? productStoreID, long purchaseTimer, string? purchaseContext, string? priceStr, float priceFloat,
        string? currencyIso, string? transactionId, string? receipt, string? category, string? analyticsSKUGroup)
    {
        (ID, ProductStoreID, PurchaseTimer, PurchaseContext) = (id, productStoreID, purchaseTimer, purchaseContext);
        (PriceString, PriceFloat, CurrencyIso, TransactionID, Receipt) = (priceStr, priceFloat, currencyIso, transactionId, receipt);
        (CategoryName, AnalyticsSKUGroup) = (category, analyticsSKUGroup);
        if (string.IsNullOrEmpty(currencyIso)) Logger.Error<SimpleAnalyticalOffer>("Null currencyIso");
        if (string.IsNullOrEmpty(category)) Logger.Error<SimpleAnalyticalOffer>("Null category");
        if (string.IsNullOrEmpty(analyticsSKUGroup)) Logger.Error<SimpleAnalyticalOffer>("Null AnalyticsSKUGroup");
    }

    /// <param name="id">If the offer isn't called like the product.</param>
    public SimpleAnalyticalOffer(Inventory.Product product, long purchaseTimer, string? purchaseContext, string? id = null)
        : this(id ?? product.id, product.id, purchaseTimer, purchaseContext, product.LocalizedPriceString, (float?)product.Offer?.Amount ?? product.price,
            product.Offer?.Currency, product.TransactionId, null, product.Category?.name, product.AnalyticsSKUGroup) { }

    public string? ID { get; }
    public string? ProductStoreID { get; }
    public long PurchaseTimer { get; }
    public string? PurchaseContext { get; }
    public string? PriceString { get; }
    public float PriceFloat { get; }
    public string? CurrencyIso { get; }
    public string? TransactionID { get; }
    public string? Receipt { get; }
    public string? CategoryName { get; }
    public string? AnalyticsSKUGroup { get; }
}
