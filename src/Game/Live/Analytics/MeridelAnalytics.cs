using System.Globalization;
using Brackwen.MachineFeatureV2;
using Engine;
using Selvane.Sdk;
using Varrow.Idle;

namespace Varrow;

/// <summary>The publisher, who wants to know more than the others. His client knows the words.</summary>
public sealed class MeridelAnalytics() : AbstractAnalytics(WaitForClient)
{
    /// <summary>Other levels of machines are not reported: there are too many.</summary>
    private static readonly HashSet<int> MachineLevels = [1, 25, 50, 75, 100, 150, 200, 250, 300, 350, 400, 450, 500, 550, 600, 650, 700, 750, 800, 850,
        900, 950, 1000, 1100, 1200, 1300, 1400, 1500, 1600, 1800, 2000, 2200, 2400, 2600, 2700, 2800, 2900, 3000, 4000];

    private static SelvaneSdkRoot Root => MeridelSDKRootObject.Instance!.Root!;

    private static EventPlacementType PlacementType => Analytics.InLte ? EventPlacementType.LimitedTimeEvent : EventPlacementType.Main;

    public override void LogEvent(string name, float? value, Dictionary<string, string> data)
    {
        Dictionary<string, object?> values = ToValues(data);
        // His client counts sessions of its own.
        values.Remove("session_id");
        Send(() => Root.TrackCustomEvent(name, values));
    }

    public override void LogPurchased(Inventory.Product product, Dictionary<string, string> data)
    {
        (StoreOffer? offer, string? transaction) = (product.Offer, product.TransactionId);
        (string? context, EventPlacementType type) = (Store.Instance.CurrentPurchaseContext, PlacementType);
        Send(() => Root.TrackPurchase(
            offer?.Currency, offer?.Amount ?? 0, product.id, product.id, transaction, receipt: null, context, type, product.AnalyticsSKUGroup));
    }

    /// <param name="total">What the player has now.</param>
    public void TrackCurrencyGet(string placement, EventCurrencyType type, string currency, double value, double total) =>
        Root.TrackCurrencyGet(placement, PlacementType, type, currency, value, total);

    /// <inheritdoc cref="TrackCurrencyGet"/>
    public void TrackCurrencySpend(string placement, EventCurrencyType type, string currency, double value, double total, string item) =>
        Root.TrackCurrencySpend(placement, PlacementType, type, currency, value, total, item);

    /// <param name="placement">For what it is shown.</param>
    public void TrackAdStart(EventAdFormat format, string placement)
    {
        AdInfo? info = InfoOf(format);
        Root.TrackAdStart(placement, PlacementType, format, info?.Network, info?.UnitId, isAvailable: info != null, info == null ? null : nameof(MAX));
    }

    /// <inheritdoc cref="TrackAdStart"/>
    public void TrackAdFinish(EventAdFormat format, string placement)
    {
        AdInfo? info = InfoOf(format);
        Root.TrackAdFinish(placement, PlacementType, format, info?.Network, info?.UnitId, info == null ? null : nameof(MAX),
            format == EventAdFormat.Rewarded ? new Dictionary<string, object?> { ["creative_id"] = info?.CreativeId } : null);
    }

    /// <param name="sku">What is bought by it.</param>
    public void TrackOffer(
        OfferStatus status, string offerId, string? sku, string? skuGroup, string? placement, IReadOnlyDictionary<string, object?>? customData = null) =>
        Root.TrackOffer(status, offerId, sku, skuGroup, placement, PlacementType, content: "", customData);

    /// <summary>The player has finished a factory level.</summary>
    public void TrackLevel(string name, int number) => Root.TrackLevel(name, number, levelEnd: true);

    /// <param name="isUpgradeIncome">True if the machine earns more now, false if it has become faster.</param>
    public void TrackLevelIdle(IMachineData_2025 machine, int currentLevel, bool isUpgradeIncome)
    {
        if (!MachineLevels.Contains(currentLevel)) return;
        Root.TrackCustomEvent("level_idle", new Dictionary<string, object?>
        {
            ["placement"] = PlacementType.ToText(),
            ["idle_name"] = machine.InfoModule.DevName,
            ["idle_number"] = machine.AssociationModule.Group?.LocalDevID + machine.InfoModule.LocalDevID,
            ["idle_type"] = isUpgradeIncome ? "income" : "production_speed",
            ["idle_level"] = currentLevel.ToString(CultureInfo.InvariantCulture),
        });
    }

    public void TrackLevelManager(string manager, int level) => Root.TrackCustomEvent("level_managers", new Dictionary<string, object?>
    {
        ["manager"] = manager,
        ["level_manager"] = level.ToString(CultureInfo.InvariantCulture),
    });

    /// <summary>The game is up, and the player has this much.</summary>
    public void TrackGameLaunched(World? world)
    {
        Root.TrackLaunch(world?.GetCurrency(Currency.Diamond) ?? 0, world?.GetCurrency(Currency.Gold) ?? 0, world?.PrestigeIndex ?? 0);
        Root.TrackGameLoadFinish();
    }

    private static AdInfo? InfoOf(EventAdFormat format) => Mediation.Client?.GetInfo((Mediation.AdType)format);

    private static async Task<bool> WaitForClient()
    {
        await MainThread.Until(static () => MeridelSDKRootObject.Instance is { Root: not null });
        return true;
    }
}
