using System.Globalization;
using System.Numerics;
using System.Text;
using Engine;
using Selvane.Sdk;

namespace Game.Tests.Live;

/// <summary>What the publisher is told, in the words that he knows.</summary>
public sealed class PublisherEventTests : IDisposable
{
    private const string Default = "generated_at player_id session_id appsflyer_id bundle_id level_number platform store ";
    private const string Health = "battery_level fps app_ticks total_ram free_ram app_ram average_fps ";

    private static readonly DateTime Noon = new(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc);

    private readonly GameRun _run = new();
    private readonly SelvaneSdkRoot _root = new();
    private readonly AppKnowledge _client;
    private readonly EventFactory _factory;

    public PublisherEventTests()
    {
        _client = _root.AppKnowledge;
        _factory = new(_client);
    }

    public void Dispose() => _run.Dispose();

    [Fact]
    public void Every_event_has_its_keys_in_their_order()
    {
        _client.SetPlayerAndSessionIds("player", "node", "session");
        _root.LoadTimeTracker.TrackConfigRequest();
        JsonElements.AbTestElement test = new("1", "2", "3", "4", "5", "6", "7");
        (EventData Event, string Name, string Keys)[] events =
        [
            (_factory.GetInstallEvent(), "install", Default + "engine_install_name is_root os_name android_api total_ram cpu_name xdpi"),
            (_factory.GetAttributionEvent("a", "b", "c"), "appsflyer_attributes", Default + "af_ad af_ad_id campaign"),
            (_factory.GetHeartBeatEvent(), "heart_beat", Default + Health),
            (_factory.GetLowMemoryEvent(), "custom", "event_type event_subtype " + Default + Health + "xdpi cpu_name"),
            (_factory.GetANREvent("a", 1, "b", Noon), "custom", "event_type event_subtype anr_text app_ram scene_name " + Default),
            (_factory.GetLevelEvent("a", 1, false), "level", Default + "level_name level_end"),
            (_factory.GetCurrencyGetEvent("a", EventPlacementType.Main, EventCurrencyType.Hard, "b", 1, 2), "currency_get",
                Default + "placement_name placement_type currency_type currency_name currency_value currency_total"),
            (_factory.GetCurrencySpendEvent("a", EventPlacementType.Main, EventCurrencyType.Hard, "b", 1, 2, "c"), "currency_spend",
                Default + "placement_name placement_type currency_type currency_name currency_value currency_total item"),
            (_factory.GetSessionStartEvent(1, 2, 3, 1), "launch",
                Default + "hard_currency soft_currency soft_currency_length start_app_at init_sdk_at"),
            (_factory.GetAdClickEvent("a", EventPlacementType.Main, EventAdFormat.Rewarded, true), "offer_iaa",
                Default + "status placement_name placement_type ad_format not_available"),
            (_factory.GetAdStartEvent("a", EventPlacementType.Main, EventAdFormat.Rewarded, "b", "c", true, "d"), "offer_iaa",
                Default + "status placement_name placement_type ad_format network ad_id not_available ad_platform_id"),
            (_factory.GetAdFinishEvent("a", EventPlacementType.Main, EventAdFormat.Rewarded, "b", "c", "d"), "offer_iaa",
                Default + "status placement_name placement_type ad_format network ad_id ad_platform_id"),
            (_factory.GetPurchaseEvent("EUR", 4.99m, "a", "b", "c", """{"Payload": "{}"}""", "d", EventPlacementType.Main, "e"), "purchase",
                Default + "currency revenue sku product_id transaction_id sku_group store_order_id placement_name placement_type"),
            (_factory.GetQuestEvent(QuestProgress.Start, 1, "a", QuestType.Daily), "quest", Default + "quest_number status quest_name quest_type"),
            (_factory.GetOfferEvent(OfferStatus.Purch, "a", "", "b", "c", EventPlacementType.Main, "d"), "offer",
                Default + "offer_id status sku sku_group offer_content placement_name placement_type"),
            (_factory.GetCustomEvent("a", "b", [new("mine", 1)]), "custom", "event_type event_subtype " + Default + "mine"),
            (_factory.GetConfigCalverEvent("a"), "config", "calver default_blocks_hash " + Default + "config_type"),
            (_factory.GetABTestEvent(test), "ab_test",
                Default + "config_uuid element_id element_version ab_block_uuid ab_test_uuid group_config_name group_config_uuid"),
            (_factory.GetABTestEvent(test with { element_version = "new" }), "ab_test",
                Default + "config_uuid element_id ab_block_uuid ab_test_uuid group_config_name group_config_uuid"),
            (_factory.GetGameLoadFinishEvent(_root.LoadTimeTracker), "log_load_time", Default + "sdk_root_created_at config_info_requested_at "
                + "config_info_requested_duration config_requested_at config_requested_duration config_received_duration game_stated_at game_stated_duration"),
            (_factory.GetFocusEvent(FocusReason.FocusIn, Noon, Noon), "focus", Default + "reason start_focus end_focus fg_time"),
            (_factory.GetLocalStartEvent(), "start_session", "device_name platform store bundle_id bundle_version appsflyer_id idfa idfv app_id "
                + "device_language player_id session_id generated_at engine_id"),
        ];
        Assert.All(events, static told =>
        {
            Assert.Equal(("event_name event_uuid " + told.Keys).TrimEnd(), string.Join(' ', told.Event.Keys));
            Assert.Equal(told.Name, told.Event["event_name"]);
        });
        Assert.Equal(events.Length, events.Select(static told => told.Event.UUID).Distinct().Count());
    }

    [Fact]
    public void Requests_have_their_keys_and_no_name()
    {
        const string Where = "app_id bundle_version appsflyer_id platform session_id tz device_language device_name";
        Assert.Equal(Where, string.Join(' ', _factory.GetConfigEvent(null).Keys));
        EventData config = _factory.GetConfigEvent(new Dictionary<string, string?> { ["campaign"] = "spring" });
        Assert.Equal(Where + " af_ad af_ad_id campaign", string.Join(' ', config.Keys));
        Assert.Equal(("", "spring", ""), (config["af_ad"], config["campaign"], config.UUID));
        Assert.Equal("device_name platform store bundle_id bundle_version appsflyer_id idfa idfv app_id device_language engine_id "
            + "appsflyer_version max_version max_adapter_versions", string.Join(' ', _factory.GetStartEvent().Keys));
    }

    [Fact]
    public void Events_tell_the_level_that_the_player_is_in()
    {
        Assert.Equal(7, _factory.GetLevelEvent("Seven", 7, levelEnd: true)["level_number"]);
        Assert.Equal(8, _factory.GetHeartBeatEvent()["level_number"]);
        Assert.Equal(3, _factory.GetSessionStartEvent(1, 2, 3, 1)["level_number"]);
    }

    [Fact]
    public void What_hung_is_told_with_the_time_when_it_did() =>
        Assert.Equal("2030-01-01T12:00:00.0000000Z", _factory.GetANREvent("", 1, null, Noon)["generated_at"]);

    [Fact]
    public void Amounts_are_told_in_whole_digits()
    {
        Assert.Equal(("12", "0"), Spend(12.9, -0.5));
        Assert.Equal(("1000000000000000000000", "5"), Spend(BigInteger.Pow(10, 21), 5));
        Assert.Throws<OverflowException>(() => Spend(double.NaN, 1));

        (object?, object?) Spend<T>(T value, T total) where T : INumber<T>
        {
            EventData data = _factory.GetCurrencySpendEvent("", EventPlacementType.Main, EventCurrencyType.Soft, "", value, total, "");
            return (data["currency_value"], data["currency_total"]);
        }
    }

    [Fact]
    public void Kinds_have_the_publishers_names()
    {
        EventData window = _factory.GetAdConfirmationWindowEvent("", EventPlacementType.LimitedTimeEvent, EventAdFormat.Interstitial, isAvailable: true);
        Assert.Equal(("click", "LTE", "inter", false), (window["status"], window["placement_type"], window["ad_format"], window["not_available"]));
        Assert.Equal("placementType", Assert.Throws<ArgumentOutOfRangeException>(
            () => _factory.GetAdShowEvent("", (EventPlacementType)9, EventAdFormat.Banner, isAvailable: true)).ParamName);
    }

    [Theory]
    [InlineData("""{"Payload": "{\"json\": \"{\\\"orderId\\\": \\\"A1\\\"}\"}"}""", "A1")]
    [InlineData("""{"Payload": "{\"orderID\": \"A2\"}"}""", "A2")]
    [InlineData("""{"Payload": "{\"this\": 1, \"orderID\": \"A2\"}"}""", null)]
    [InlineData("""{"Payload": "{}"}""", null)]
    [InlineData("""{"Store": "fake"}""", "none")]
    [InlineData(null, "none")]
    public void A_receipt_tells_the_number_of_the_order(string? receipt, string? id) =>
        Assert.Equal(id, Buy(receipt).GetValueOrDefault("store_order_id", "none"));

    [Fact]
    public void A_broken_receipt_is_told_without_its_text()
    {
        Assert.Null(Buy("""{"Payload": "secret"}""")["store_order_id"]);
        Assert.NotEmpty(Logged.Errors);
        Assert.DoesNotContain(Log.Lines, static line => line.Text.Contains("secret", StringComparison.Ordinal));
    }

    [Fact]
    public void Sending_stamps_an_event_and_keeps_who_it_was()
    {
        EventData data = _factory.GetHeartBeatEvent();
        Assert.False(data.ContainsKey("player_id"));
        for (int attempt = 0; attempt < 3; attempt++)
        {
            data.CollectAttemptNumber();
            data.SetSessionIdIfNull($"session {attempt}");
            data.SetPlayerIdIfNull($"player {attempt}");
            data.CollectSentAt();
            Assert.Equal((attempt, "session 0", "player 0"), (data["attempt_number"], data["session_id"], data["player_id"]));
        }
        EventData kept = new([new("event_uuid", data.UUID), new("attempt_number", 5L)]);
        kept.CollectAttemptNumber();
        Assert.Equal((data.UUID, 1), (kept.UUID, kept["attempt_number"]));
    }

    [Fact]
    public void Values_read_the_same_everywhere()
    {
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de");
        EventData data = new([new("a", 1.5), new("b", "x&y"), new("c", null), new("d", BigInteger.Pow(10, 21)), new("e", 4.99m)]);
        Assert.Equal("""{"a":1.5,"b":"x\u0026y","c":null,"d":1000000000000000000000,"e":4.99}""", Encoding.UTF8.GetString(data.ToJson()));
        Assert.Equal("?a=1.5&b=x%26y&c=&d=1000000000000000000000&e=4.99", data.ToGetQuery());
        Assert.Equal("a: 1.5\nb: x&y\nc: \nd: 1000000000000000000000\ne: 4.99\n", data.ToString());
        Assert.Equal("", new EventData(_client).ToGetQuery());
    }

    [Fact]
    public void Data_of_its_own_cannot_replace_what_every_event_tells() =>
        Assert.Throws<ArgumentException>(() => _factory.GetCustomEvent("", "", [new("level_number", 1)]));

    private EventData Buy(string? receipt) => _factory.GetPurchaseEvent("EUR", 4.99m, "", "", "", receipt, "", EventPlacementType.Main, null);
}
