/*
 * Appends what an event tells about play, ads, money and the start of the game to the dictionary
 * that EventData is. EventFactory chains these methods on a new record, and each hands back the
 * same instance, so the keys keep the order of the calls. Nearly all go through With, which uses
 * Add and throws ArgumentException on a key that is already there. Two methods that write the same
 * key, such as AdAction and QuestData with "status", therefore can't meet on one event. Methods
 * that read Knowledge throw InvalidOperationException on an event rebuilt from a file.
 */
using System.Globalization;
using System.Text.Json;
using Engine;
using Varrow.Server;

namespace Selvane.Sdk;

// What happens in the game, and what the player sees and buys.
public sealed partial class EventData
{
    private const string GooglePlay = "GooglePlay";

    public EventData CustomType(string eventType, string subtype) => With("event_type", eventType).With("event_subtype", subtype);

    public EventData CurrenciesAmount(object? hard, object? soft) => With("hard_currency", hard).With("soft_currency", soft);

    /// <param name="length">How many digits the player's money has.</param>
    public EventData SoftCurrencyLength(int length) => With("soft_currency_length", length);

    /// <summary>
    /// Works the start out backwards: at 12:00:30 with FrameTime.Seconds at 30 it writes 12:00:00.
    /// </summary>
    public EventData AppStartedAt() => With("start_app_at", ToText(WallClock.UtcNow.AddSeconds(-FrameTime.Seconds)));

    public EventData InitSDKAt() => With("init_sdk_at", ToText(Knowledge.RootInitTime));

    public EventData ConfigLoadType() => With("config_type", Knowledge.ConfigLoadType.ToText());

    public EventData ConfigCalver(string? calver) => With("calver", calver);

    public EventData MD5(string md5) => With("default_blocks_hash", md5);

    /// <summary>The advertisement that brought the player.</summary>
    public EventData AttributionData(string? afAd, string? afAdId, string? campaign) =>
        With("af_ad", afAd).With("af_ad_id", afAdId).With("campaign", campaign);

    public EventData ABTest(JsonElements.AbTestElement element)
    {
        With("config_uuid", element.config_uuid).With("element_id", element.element_id);
        // The version goes out as a number. Text that isn't a whole number leaves the key out: "7"
        // adds 7, "v7" adds nothing.
        if (int.TryParse(element.element_version, CultureInfo.InvariantCulture, out int version)) Add("element_version", version);
        return With("ab_block_uuid", element.ab_block_uuid).With("ab_test_uuid", element.ab_test_uuid)
            .With("group_config_name", element.group_config_name).With("group_config_uuid", element.group_config_uuid);
    }

    /// <summary>
    /// Duration() drops the sign, so fg_time is 5 whether end lies five seconds after start or
    /// before it.
    /// </summary>
    public EventData Focus(FocusReason reason, DateTime start, DateTime end) =>
        With("reason", reason.ToString()).With("start_focus", ToText(start)).With("end_focus", ToText(end))
            .With("fg_time", (end - start).Duration().TotalSeconds);

    /// <summary>When the steps of the start were done, as far as they were, and how long they took.</summary>
    public EventData LoadTime(LoadTimeTracker times)
    {
        With("sdk_root_created_at", ToText(times.SelvaneSdkRootInitTime));
        With("config_info_requested_at", ToText(times.ConfigInfoRequestTime)).With("config_info_requested_duration", times.ConfigInfoRequestDuration);
        // A start may pass without this step, and then the key is left out instead of telling a
        // time in the year 1.
        WithTime("config_info_received_at", times.ConfigInfoReceivedTime);
        // Zero means that no answer was timed, so the key is left out. The other durations are
        // written even when they are 0.
        if (times.ConfigInfoReceivedDuration > 0) Add("config_info_received_duration", times.ConfigInfoReceivedDuration);
        WithTime("config_requested_at", times.ConfigRequestTime).With("config_requested_duration", times.ConfigRequestDuration);
        WithTime("config_received_at", times.ConfigReceivedTime).With("config_received_duration", times.ConfigReceivedDuration);
        // Written without a check, so TrackGameStart has to run before this event is made.
        return With("game_stated_at", ToText(times.GameStartTime)).With("game_stated_duration", times.GameStartDuration);

        // Returns the record in both cases, so a chain goes on after a step that was skipped.
        EventData WithTime(string key, DateTime time) => time == default ? this : With(key, ToText(time));
    }

    /// <summary>When the game hung, and what was known then.</summary>
    public EventData Hang(string text, int ram, string? scene, DateTime time)
    {
        // DefaultParams is called here, which is why GetANREvent starts from a bare Custom event.
        // Calling it there too would add its keys twice and throw.
        With("anr_text", text).AppRam(ram).With("scene_name", scene).DefaultParams();
        // The indexer replaces a value where Add would throw. It comes after DefaultParams so that
        // the time of the hang wins, and before anyone reads GenerationTime, which remembers the
        // first time it finds.
        this[GeneratedAtKey] = ToText(time);
        return this;
    }

    public EventData LevelName(string name) => With("level_name", name);

    public EventData LevelEnd(bool levelEnd) => With("level_end", levelEnd);

    public EventData QuestData(string status, int id, string name, string type) =>
        With("quest_number", id).With("status", status).With("quest_name", name).With("quest_type", type);

    public EventData Placement(string? placementName, EventPlacementType placementType) =>
        With("placement_name", placementName).With("placement_type", placementType.ToText());

    /// <param name="value">How much came or went, in digits.</param>
    /// <param name="total">What the player has now.</param>
    public EventData CurrencyChangeAmount(EventCurrencyType currencyType, string currencyName, string value, string total) =>
        With("currency_type", currencyType.ToText()).With("currency_name", currencyName).With("currency_value", value).With("currency_total", total);

    public EventData ItemPurchasedByCurrency(string item) => With("item", item);

    public EventData AdAction(EventAdAction adAction) => With("status", adAction.ToText());

    public EventData AdFormat(EventAdFormat adFormat) => With("ad_format", adFormat.ToText());

    /// <summary>
    /// The key tells the opposite of the argument: true is written as false.
    /// </summary>
    public EventData AdsAvailable(bool isAvailable) => With("not_available", !isAvailable);

    public EventData AdData(string? network, string? adId) => With("network", network).With("ad_id", adId);

    public EventData AdPlatformId(string? id) => With("ad_platform_id", id);

    public EventData PurchaseData(string? currencyIso, decimal revenue, string sku, string productId, string? transactionId, string? receipt, string? skuGroup)
    {
        With("currency", currencyIso).With("revenue", revenue).With("sku", sku).With("product_id", productId).With("transaction_id", transactionId);
        // An empty or null group leaves the key out here, while Offer writes sku_group even when
        // it is null.
        if (!string.IsNullOrEmpty(skuGroup)) Add("sku_group", skuGroup);
        // Only for this store is the receipt searched for an order id; for any other the record is
        // returned without store_order_id.
        return Knowledge.Store == GooglePlay ? StoreOrderId(receipt) : this;
    }

    /// <summary>
    /// An offer without a sku is told under its own id: offerId "starter" with sku "" gives sku
    /// "starter".
    /// </summary>
    public EventData Offer(
        OfferStatus status, string offerId, string? sku, string? skuGroup, string? content, string? placement, EventPlacementType eventPlacementType) =>
        With("offer_id", offerId).With("status", status.ToText()).With("sku", string.IsNullOrEmpty(sku) ? offerId : sku).With("sku_group", skuGroup)
            .With("offer_content", content).With("placement_name", placement).With("placement_type", eventPlacementType.ToText());

    /// <summary>
    /// Anything but a string is read as empty text, and a null result becomes a JsonException, so
    /// the catch in StoreOrderId covers it.
    /// </summary>
    private static Dictionary<string, object?> ReadMap(object? text) =>
        JsonTree.ReadObject(text as string ?? "") ?? throw new JsonException("No object.");

    /// <summary>
    /// Unwraps the receipt layer by layer, since each holds the next as JSON text: receipt,
    /// "Payload", "json", then "orderId". A payload without "json" is searched for "orderID"
    /// itself, with a capital D.
    /// </summary>
    private EventData StoreOrderId(string? receipt)
    {
        // The word "null" parses as JSON but holds no object, so it is treated like a missing
        // receipt and not logged as an error.
        if (receipt is null or "" or "null") return this;
        // Stays null if parsing fails or the payload has the key "this". The event then still gets
        // store_order_id, with null, whereas a receipt without "Payload" adds no key.
        object? id = null;
        try
        {
            if (!ReadMap(receipt).TryGetValue("Payload", out object? payload)) return this;
            Dictionary<string, object?> order = ReadMap(payload);
            if (!order.ContainsKey("this"))
                id = order.TryGetValue("json", out object? json) ? ReadMap(json).GetValueOrDefault("orderId") : order.GetValueOrDefault("orderID");
        }
        catch (JsonException)
        {
            // The exception quotes the receipt, which is nobody's business.
            Logger.LogError("Can't parse a receipt.");
        }
        return With("store_order_id", id);
    }
}
