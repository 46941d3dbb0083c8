/*
 * Builds the publisher's events from what the game reports and passes them on for sending. Public
 * methods pack a call to EventFactory into a lambda for the private Track, which runs it, adds
 * custom data, test-writes the result and gives it to the network manager. Resource changes and
 * the first purchase go through TrackCustomEvent with a dictionary of their own. The once-only
 * marks for the install and the first purchase are set in AppKnowledge only after Track has
 * returned true.
 */
using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;
using Extras = System.Collections.Generic.IReadOnlyDictionary<string, object?>;

namespace Selvane.Sdk;

// What the publisher is told. No call waits, and none fails: an event that can't be made is dropped.
public sealed partial class SelvaneSdkRoot
{
    /// <summary>The game is up, and the player has this much.</summary>
    public void TrackLaunch<T>(T hardCurrency, T softCurrency, int levelNumber, Extras? customData = null) where T : INumber<T> => Track(() =>
    {
        // The conversion runs inside the lambda, so a value that BigInteger can't hold, such as a
        // NaN, ends in Track's catch and not in the game. Fractions are cut off, and a minus sign
        // counts towards the length: 1234.9 becomes 1234 with length 4, and -50 has length 3.
        BigInteger money = BigInteger.CreateChecked(softCurrency);
        int length = money.ToString(CultureInfo.InvariantCulture).Length;
        return EventFactory.GetSessionStartEvent(BigInteger.CreateChecked(hardCurrency), money, levelNumber, length);
    }, customData);

    /// <param name="levelEnd">The player goes on to the next one.</param>
    public void TrackLevel(string levelName, int levelNumber, bool levelEnd, Extras? customData = null) =>
        Track(() => EventFactory.GetLevelEvent(levelName, levelNumber, levelEnd), customData);

    /// <param name="total">What the player has now.</param>
    public void TrackCurrencyGet<T>(
        string placementName, EventPlacementType placementType, EventCurrencyType currencyType, string currencyName, T value, T total,
        Extras? customData = null) where T : INumber<T> =>
        Track(() => EventFactory.GetCurrencyGetEvent(placementName, placementType, currencyType, currencyName, value, total), customData);

    /// <inheritdoc cref="TrackCurrencyGet"/>
    public void TrackCurrencySpend<T>(
        string placementName, EventPlacementType placementType, EventCurrencyType currencyType, string currencyName, T value, T total, string item,
        Extras? customData = null) where T : INumber<T> =>
        Track(() => EventFactory.GetCurrencySpendEvent(placementName, placementType, currencyType, currencyName, value, total, item), customData);

    public void TrackAdShow(string placementName, EventPlacementType placementType, EventAdFormat format, bool isAvailable, Extras? customData = null) =>
        Track(() => EventFactory.GetAdShowEvent(placementName, placementType, format, isAvailable), customData);

    /// <summary>Older games tell so of a click.</summary>
    public void TrackAdConfirmationWindow(
        string placementName, EventPlacementType placementType, EventAdFormat format, bool isAvailable, Extras? customData = null)
    {
        // Logged on each call, even where there is no network manager. The event keeps its own
        // kind and is not turned into a click.
        Logger.LogWarning("TrackAdConfirmationWindow is deprecated. Use TrackAdClick instead.");
        Track(() => EventFactory.GetAdConfirmationWindowEvent(placementName, placementType, format, isAvailable), customData);
    }

    public void TrackAdClick(string placementName, EventPlacementType placementType, EventAdFormat format, bool isAvailable, Extras? customData = null) =>
        Track(() => EventFactory.GetAdClickEvent(placementName, placementType, format, isAvailable), customData);

    public void TrackAdStart(
        string placementName, EventPlacementType placementType, EventAdFormat format, string? network, string? adId, bool isAvailable,
        string? adPlatformId, Extras? customData = null) =>
        Track(() => EventFactory.GetAdStartEvent(placementName, placementType, format, network, adId, isAvailable, adPlatformId), customData);

    public void TrackAdFinish(
        string placementName, EventPlacementType placementType, EventAdFormat format, string? network, string? adId, string? adPlatformId,
        Extras? customData = null) =>
        Track(() => EventFactory.GetAdFinishEvent(placementName, placementType, format, network, adId, adPlatformId), customData);

    /// <summary>
    /// The first purchase gives two events, this one and then unique_pu, which carries only sku,
    /// productID and sku_group: customData goes with the purchase alone.
    /// </summary>
    public void TrackPurchase(
        string? currencyIso, decimal revenue, string sku, string productId, string? transactionId, string? receipt, string? placementName,
        EventPlacementType placementType, string? skuGroup, Extras? customData = null)
    {
        Track(() => EventFactory.GetPurchaseEvent(currencyIso, revenue, sku, productId, transactionId, receipt, placementName, placementType, skuGroup),
            customData);
        TrackUniquePurchase(sku, productId, skuGroup);
    }

    /// <summary>Tells the first purchase that the player ever makes, and no other.</summary>
    public void TrackUniquePurchase(string sku, string productId, string? skuGroup)
    {
        if (!AppKnowledge.NeedToTrackUniquePurchase) return;
        // The mark is set only once the event was accepted. If Track returns false, because there
        // is no network manager or the event could not be made, the mark stays unset and the next
        // purchase tries again.
        if (TrackCustomEvent("unique_pu", new Dictionary<string, object?> { ["sku"] = sku, ["productID"] = productId, ["sku_group"] = skuGroup }))
            AppKnowledge.NotifyUniquePuTracked();
    }

    /// <returns>Whether it will be sent.</returns>
    public bool TrackCustomEvent(string eventName, Extras trackedData, string subtype = "") =>
        Track(() => EventFactory.GetCustomEvent(eventName, subtype, trackedData));

    public void TrackQuest(QuestProgress progress, int questId, string questName, QuestType questType, Extras? customData = null) =>
        Track(() => EventFactory.GetQuestEvent(progress, questId, questName, questType), customData);

    public void TrackOffer(
        OfferStatus status, string offerId, string? sku, string? skuGroup, string? placement, EventPlacementType placementType, string? content,
        Extras? customData = null) =>
        Track(() => EventFactory.GetOfferEvent(status, offerId, sku, skuGroup, placement, placementType, content), customData);

    /// <summary>Tells that loading is over and the player can play.</summary>
    public void TrackGameLoadFinish()
    {
        // Comes before Track because the event is made from this same tracker. It stands outside
        // the lambda, so the tracker is told even when nobody takes events.
        LoadTimeTracker.TrackGameStart();
        Track(() => EventFactory.GetGameLoadFinishEvent(LoadTimeTracker));
    }

    /// <param name="resourceType">The kind of the resource.</param>
    /// <param name="item">What it is for.</param>
    /// <param name="value">What the player has now.</param>
    public void TrackResourcesGet(
        string placementType, string resourceType, string resourceName, string placementName, string item, int increment, int value,
        Extras? customData = null) =>
        TrackResources("resources_get", placementType, resourceType, resourceName, placementName, item, increment, value, customData);

    /// <inheritdoc cref="TrackResourcesGet"/>
    public void TrackResourcesSpend(
        string placementType, string resourceType, string resourceName, string placementName, string item, int decrement, int value,
        Extras? customData = null) =>
        TrackResources("resources_spend", placementType, resourceType, resourceName, placementName, item, decrement, value, customData);

    /// <summary>
    /// Gains and losses share this layout: the amount goes under increment for both, so the event
    /// name tells the direction. A decrement of 5 is written as increment 5 in resources_spend.
    /// </summary>
    private void TrackResources(
        string name, string placementType, string resourceType, string resourceName, string placementName, string item, int change, int value,
        Extras? customData)
    {
        Dictionary<string, object?> data = new()
        {
            ["placement_type"] = placementType,
            ["resource_type"] = resourceType,
            ["resource_name"] = resourceName,
            ["placement_name"] = placementName,
            ["item"] = item,
            ["increment"] = change,
            ["value"] = value,
        };
        // Custom data is merged here because TrackCustomEvent takes a single dictionary. The
        // event's own fields win: an extra called item is left out and logged, while the event
        // still goes on with the rest.
        foreach ((string key, object? extra) in customData ?? new Dictionary<string, object?>())
            if (!data.TryAdd(key, extra)) Logger.LogError($"{name}: Custom data key {key} already exists in event data.");
        TrackCustomEvent(name, data);
    }

    private void TrackAttribution(string? afAd, string? afAdId, string? campaign) => Track(() => EventFactory.GetAttributionEvent(afAd, afAdId, campaign));

    /// <summary>
    /// For FocusIn, start is later than end: a player who left at 12:00:00 and is back at 12:00:30
    /// gives end 12:00:00 and start 12:00:30, so the absence runs from end to start. For FocusOut,
    /// the time in the game runs from start to end.
    /// </summary>
    private void TrackFocusEvent(FocusReason reason, DateTime start, DateTime end) => Track(() => EventFactory.GetFocusEvent(reason, start, end));

    private void TrackHeartBeat() => Track(EventFactory.GetHeartBeatEvent, forced: true);

    /// <summary>
    /// KeepBeating calls this only when memory turns low, so readings of low, low, fine, low give
    /// two events.
    /// </summary>
    private void TrackLowMemory() => Track(EventFactory.GetLowMemoryEvent, forced: true);

    /// <summary>
    /// Start calls this once the network manager is initialized. An install event that still waits
    /// keeps a second one from being made beside it.
    /// </summary>
    private void TryTrackInstall()
    {
        // The mark can be lost where the event was kept.
        if (!AppKnowledge.NeedToTrackInstall || Waiting.Any(static data => data.Name == EventData.Install)) return;
        if (Track(EventFactory.GetInstallEvent, forced: true)) AppKnowledge.NotifyInstallTracked();
    }

    /// <param name="forced">Sends the event soon, without waiting for more events.</param>
    /// <returns>Whether it will be sent.</returns>
    private bool Track(Func<EventData> make, Extras? customData = null, bool forced = false, [CallerMemberName] string caller = "")
    {
        // There is no network manager if no platform addresses are set; then make never runs, and
        // the false keeps the once-only marks unset. The caller's name is that of the method which
        // calls Track directly, so a unique_pu that can't be made is logged under
        // TrackCustomEvent.
        if (_network == null) return false;
        try
        {
            EventData data = make();
            foreach ((string key, object? value) in customData ?? new Dictionary<string, object?>()) data.Add(key, value);
            // Events are written together: one that can't be would take all others with it.
            data.ToJson();
            return _network.SendEvent(data, forced);
        }
        catch (Exception exception)
        {
            // The message could quote the event.
            Logger.LogError($"{caller}: {exception.GetType().Name}");
            return false;
        }
    }
}
