using Varrow.Idle;

namespace Varrow;

/// <summary>The publisher, who wants to know more than the others.</summary>
public sealed class MeridelAnalytics(IAnalyticsKit kit) : AbstractAnalytics(kit)
{
    public override void LogEvent(string name, float? value, Dictionary<string, string> data) => Kit.Track(name, ToValues(data));

    public override void LogPurchased(Inventory.Product product, Dictionary<string, string> data) =>
        Kit.Track("purchase", new Dictionary<string, object?>
        {
            ["currency"] = product.Offer?.Currency,
            ["revenue"] = product.Offer?.Amount,
            ["sku"] = product.id,
            ["sku_group"] = product.AnalyticsSKUGroup,
            ["transaction_id"] = product.TransactionId,
            ["placement"] = Store.Instance?.CurrentPurchaseContext,
            ["placement_type"] = Analytics.InLte ? "lte" : "main",
        });

    /// <summary>The game is up, and the player has this much.</summary>
    public void TrackGameLaunched(World? world) => Kit.Track("launch", new Dictionary<string, object?>
    {
        ["hard_currency"] = Math.Truncate(world?.GetCurrency(Currency.Diamond) ?? 0),
        ["soft_currency"] = Math.Truncate(world?.GetCurrency(Currency.Gold) ?? 0),
        ["level"] = world?.PrestigeIndex ?? 0,
    });
}
