using System.Globalization;
using Brackwen.MachineFeatureV2;
using Varrow.Idle;

namespace Varrow;

/// <summary>The publisher, who wants to know more than the others.</summary>
public sealed class MeridelAnalytics(IAnalyticsKit kit) : AbstractAnalytics(kit)
{
    /// <summary>Other levels of machines are not reported: there are too many.</summary>
    private static readonly HashSet<int> MachineLevels = [1, 25, 50, 75, 100, 150, 200, 250, 300, 350, 400, 450, 500, 550, 600, 650, 700, 750, 800, 850,
        900, 950, 1000, 1100, 1200, 1300, 1400, 1500, 1600, 1800, 2000, 2200, 2400, 2600, 2700, 2800, 2900, 3000, 4000];

    private static string PlacementType => Analytics.InLte ? "LTE" : "Main";

    public override void LogEvent(string name, float? value, Dictionary<string, string> data) => Kit.Track(name, ToValues(data));

    public override void LogPurchased(Inventory.Product product, Dictionary<string, string> data) =>
        Kit.Track("purchase", new Dictionary<string, object?>
        {
            ["currency"] = product.Offer?.Currency,
            ["revenue"] = product.Offer?.Amount,
            ["sku"] = product.id,
            ["sku_group"] = product.AnalyticsSKUGroup,
            ["transaction_id"] = product.TransactionId,
            ["placement_name"] = Store.Instance?.CurrentPurchaseContext,
            ["placement_type"] = PlacementType,
        });

    /// <param name="type">Hard, soft or card.</param>
    /// <param name="total">What the player has now.</param>
    public void TrackCurrencyGet(string placement, string type, string currency, double value, double total) =>
        Kit.Track("currency_get", Describe(placement, type, currency, value, total));

    /// <inheritdoc cref="TrackCurrencyGet"/>
    public void TrackCurrencySpend(string placement, string type, string currency, double value, double total, string item)
    {
        Dictionary<string, object?> values = Describe(placement, type, currency, value, total);
        values["item"] = item;
        Kit.Track("currency_spend", values);
    }

    /// <param name="placement">For what it is shown.</param>
    public void TrackAdStart(Mediation.AdType type, string placement) => TrackAd("start", type, placement);

    /// <inheritdoc cref="TrackAdStart"/>
    public void TrackAdFinish(Mediation.AdType type, string placement) => TrackAd("finish", type, placement);

    /// <summary>The player has finished a factory level.</summary>
    public void TrackLevel(string name, int number) => Kit.Track("level", new Dictionary<string, object?>
    {
        ["level_name"] = name,
        ["level_number"] = number,
        ["level_end"] = true,
    });

    /// <param name="isUpgradeIncome">Else it has become faster.</param>
    public void TrackLevelIdle(IMachineData_2025 machine, int currentLevel, bool isUpgradeIncome)
    {
        if (!MachineLevels.Contains(currentLevel)) return;
        Kit.Track("level_idle", new Dictionary<string, object?>
        {
            ["placement"] = PlacementType,
            ["idle_name"] = machine.InfoModule.DevName,
            ["idle_number"] = machine.AssociationModule.Group?.LocalDevID + machine.InfoModule.LocalDevID,
            ["idle_type"] = isUpgradeIncome ? "income" : "production_speed",
            ["idle_level"] = currentLevel.ToString(CultureInfo.InvariantCulture),
        });
    }

    public void TrackLevelManager(string manager, int level) => Kit.Track("level_managers", new Dictionary<string, object?>
    {
        ["manager"] = manager,
        ["level_manager"] = level,
    });

    /// <summary>The game is up, and the player has this much.</summary>
    public void TrackGameLaunched(World? world) => Kit.Track("launch", new Dictionary<string, object?>
    {
        ["hard_currency"] = Math.Truncate(world?.GetCurrency(Currency.Diamond) ?? 0),
        ["soft_currency"] = Math.Truncate(world?.GetCurrency(Currency.Gold) ?? 0),
        ["level"] = world?.PrestigeIndex ?? 0,
    });

    private void TrackAd(string status, Mediation.AdType type, string placement)
    {
        AdInfo? info = Mediation.Client?.GetInfo(type);
        Kit.Track("offer_iaa", new Dictionary<string, object?>
        {
            ["status"] = status,
            ["placement_name"] = placement,
            ["placement_type"] = PlacementType,
            ["ad_format"] = type == Mediation.AdType.Rewarded ? "reward" : "inter",
            ["network"] = info?.Network,
            ["ad_id"] = info?.UnitId,
            ["ad_platform_id"] = nameof(MAX),
            ["creative_id"] = info?.CreativeId,
        });
    }

    private static Dictionary<string, object?> Describe(string placement, string type, string currency, double value, double total) => new()
    {
        ["placement_name"] = placement,
        ["placement_type"] = PlacementType,
        ["currency_type"] = type,
        ["currency_name"] = currency,
        ["currency_value"] = Math.Truncate(value),
        ["currency_total"] = Math.Truncate(total),
    };
}
