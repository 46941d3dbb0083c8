using System.Globalization;
using System.Numerics;

namespace Selvane.Sdk;

/// <summary>Makes all that the publisher is told, with the keys that he knows.</summary>
public sealed class EventFactory(AppKnowledge knowledge)
{
    public EventData GetInstallEvent() =>
        New(EventData.Install).InstallerName().IsRooted().OSName().AndroidApiLevel().TotalRam().CpuName().DpiDisplay();

    public EventData GetAttributionEvent(string? afAd, string? afAdId, string? campaign) =>
        New("appsflyer_attributes").AttributionData(afAd, afAdId, campaign);

    public EventData GetHeartBeatEvent() => Health(New(EventData.HeartBeat));

    public EventData GetLowMemoryEvent() => Health(Custom("low_memory").DefaultParams()).DpiDisplay().CpuName();

    /// <summary>Tells that the game hung.</summary>
    /// <param name="ram">What it took then, in megabytes.</param>
    /// <param name="generatedAt">When that was; it is told at a later start.</param>
    public EventData GetANREvent(string text, int ram, string? scene, DateTime generatedAt) => Custom("anr").Hang(text, ram, scene, generatedAt);

    /// <summary>Later events tell this level, or the next one if it has ended.</summary>
    public EventData GetLevelEvent(string levelName, int levelNumber, bool levelEnd)
    {
        knowledge.SetLevel(levelNumber, levelName, levelEnd);
        EventData data = New("level").LevelName(levelName).LevelEnd(levelEnd);
        if (levelEnd) knowledge.SetLevel(levelNumber + 1, levelName, levelEnd);
        return data;
    }

    /// <inheritdoc cref="GetCurrencySpendEvent{T}"/>
    public EventData GetCurrencyGetEvent<T>(
        string placementName, EventPlacementType placementType, EventCurrencyType currencyType, string currencyName, T value, T total)
        where T : INumber<T> =>
        New("currency_get").Placement(placementName, placementType).CurrencyChangeAmount(currencyType, currencyName, Digits(value), Digits(total));

    /// <summary>Tells amounts as whole numbers.</summary>
    /// <exception cref="OverflowException">An amount isn't finite.</exception>
    public EventData GetCurrencySpendEvent<T>(
        string placementName, EventPlacementType placementType, EventCurrencyType currencyType, string currencyName, T value, T total, string item)
        where T : INumber<T> =>
        GetCurrencySpendEvent(placementName, placementType, currencyType, currencyName, Digits(value), Digits(total), item);

    public EventData GetCurrencySpendEvent(
        string placementName, EventPlacementType placementType, EventCurrencyType currencyType, string currencyName, string value, string total,
        string item) =>
        New("currency_spend").Placement(placementName, placementType).CurrencyChangeAmount(currencyType, currencyName, value, total)
            .ItemPurchasedByCurrency(item);

    /// <summary>The game is up. Later events tell this level.</summary>
    public EventData GetSessionStartEvent(object? hardCurrencyAmount, object? softCurrencyAmount, int levelNumber, int softCurrencyLength)
    {
        knowledge.SetLevelNumber(levelNumber);
        return New("launch").CurrenciesAmount(hardCurrencyAmount, softCurrencyAmount).SoftCurrencyLength(softCurrencyLength).AppStartedAt().InitSDKAt();
    }

    public EventData GetAdShowEvent(string placementName, EventPlacementType placementType, EventAdFormat adFormat, bool isAvailable) =>
        Ad(EventAdAction.Show, placementName, placementType, adFormat).AdsAvailable(isAvailable);

    public EventData GetAdConfirmationWindowEvent(string placementName, EventPlacementType placementType, EventAdFormat adFormat, bool isAvailable) =>
        Ad(EventAdAction.ConfirmationWindow, placementName, placementType, adFormat).AdsAvailable(isAvailable);

    public EventData GetAdClickEvent(string placementName, EventPlacementType placementType, EventAdFormat adFormat, bool isAvailable) =>
        Ad(EventAdAction.Click, placementName, placementType, adFormat).AdsAvailable(isAvailable);

    public EventData GetAdStartEvent(
        string placementName, EventPlacementType placementType, EventAdFormat adFormat, string? network, string? adId, bool isAvailable,
        string? adPlatformId) =>
        Ad(EventAdAction.Start, placementName, placementType, adFormat).AdData(network, adId).AdsAvailable(isAvailable).AdPlatformId(adPlatformId);

    public EventData GetAdFinishEvent(
        string placementName, EventPlacementType placementType, EventAdFormat adFormat, string? network, string? adId, string? adPlatformId) =>
        Ad(EventAdAction.Finish, placementName, placementType, adFormat).AdData(network, adId).AdPlatformId(adPlatformId);

    public EventData GetPurchaseEvent(
        string? currencyIso, decimal revenue, string sku, string productId, string? transactionId, string? receipt, string? placementName,
        EventPlacementType eventPlacementType, string? skuGroup) =>
        New("purchase").PurchaseData(currencyIso, revenue, sku, productId, transactionId, receipt, skuGroup).Placement(placementName, eventPlacementType);

    public EventData GetQuestEvent(QuestProgress status, int questId, string questName, QuestType questType) =>
        New("quest").QuestData(status.ToText(), questId, questName, questType.ToString());

    public EventData GetOfferEvent(
        OfferStatus status, string offerId, string? sku, string? skuGroup, string? placement, EventPlacementType eventPlacementType, string? content) =>
        New("offer").Offer(status, offerId, sku, skuGroup, content, placement, eventPlacementType);

    /// <exception cref="ArgumentException">The data has a key that every event has.</exception>
    public EventData GetCustomEvent(string eventName, string subtype, IEnumerable<KeyValuePair<string, object?>> trackedData)
    {
        EventData data = Custom(eventName, subtype).DefaultParams();
        foreach ((string key, object? value) in trackedData) data.Add(key, value);
        return data;
    }

    /// <summary>Tells that another configuration has taken effect.</summary>
    /// <param name="md5">The hash of the configuration that came with the game.</param>
    public EventData GetConfigCalverEvent(string md5) =>
        new EventData(knowledge, "config").ConfigCalver(knowledge.IsDefaultConfig ? $"default_{Utils.GetAppVersionName()}" : knowledge.ConfigCalver)
            .MD5(md5).DefaultParams().ConfigLoadType();

    public EventData GetABTestEvent(JsonElements.AbTestElement element) => New("ab_test").ABTest(element);

    /// <summary>Tells how long the start took until the player could play.</summary>
    public EventData GetGameLoadFinishEvent(LoadTimeTracker loadTimeTracker) => New("log_load_time").LoadTime(loadTimeTracker);

    public EventData GetFocusEvent(FocusReason reason, DateTime startFocusTime, DateTime endFocusTime) =>
        New("focus").Focus(reason, startFocusTime, endFocusTime);

    /// <summary>Stands for a session that the publisher has not heard of.</summary>
    public EventData GetLocalStartEvent() => Who(new(knowledge, "start_session")).SessionId().GeneratedAt().UniqueDeviceId();

    /// <summary>What a session is asked for with.</summary>
    public EventData GetStartEvent() => Who(new(knowledge)).UniqueDeviceId().AppsflyerVersion().MaxSDKVersion().MaxSDKAdaptersVersions();

    /// <summary>What the configuration is asked for with.</summary>
    /// <param name="info">Where the player came from; null if nobody knows yet.</param>
    public EventData GetConfigEvent(IReadOnlyDictionary<string, string?>? info)
    {
        EventData data = new EventData(knowledge).AppID().PlayerId().BundleVersion().AppsFlyerId().Platform().SessionId().TimeZone().DeviceLanguage()
            .DeviceName();
        return info == null ? data : data.AttributionData(Find("af_ad"), Find("af_ad_id"), Find("campaign"));

        string Find(string key) => info.GetValueOrDefault(key) ?? "";
    }

    /// <summary>Asks for the configuration while nothing may be told of the player.</summary>
    public EventData GetAnonymousConfigEvent() => new EventData(knowledge).AppID().BundleVersion().Platform();

    /// <summary>What is asked with whether the configuration depends on where the player came from.</summary>
    public EventData GetConfigInfoEvent() => new EventData(knowledge).BundleId().PlayerId().BundleVersion().AppsFlyerId().Platform();

    /// <summary>What is asked with whether this version is too old.</summary>
    public EventData GetUpdaterEvent() => new EventData(knowledge).BundleId().Platform().BundleVersion().PlayerId().AppsFlyerId().UniqueDeviceId();

    /// <summary>What is asked with how the player's videos are sold.</summary>
    public EventData GetAdUnitEvent() => new EventData(knowledge).DeviceName().Idfa().BundleId().Platform().AppID();

    private static string Digits<T>(T amount) where T : INumber<T> => BigInteger.CreateChecked(amount).ToString(CultureInfo.InvariantCulture);

    private static EventData Health(EventData data) =>
        data.BatteryLevel().FramesPerSecond().AppTicks().TotalRam().FreeRam().AppRam().AverageFPS();

    private static EventData Who(EventData data) =>
        data.DeviceName().Platform().Store().BundleId().BundleVersion().AppsFlyerId().Idfa().Idfv().AppID().DeviceLanguage().PlayerId();

    private EventData New(string name) => new EventData(knowledge, name).DefaultParams();

    private EventData Custom(string type, string subtype = "") => new EventData(knowledge, "custom").CustomType(type, subtype);

    private EventData Ad(EventAdAction action, string placementName, EventPlacementType placementType, EventAdFormat format) =>
        New("offer_iaa").AdAction(action).Placement(placementName, placementType).AdFormat(format);
}
