using Engine;
using GameFrameworkV1;
using GenericOffers;
using RemoteConfig;

/// <summary>A sale as the makers describe it.</summary>
/// <param name="SaleId">The id of the sale. If it changes, the offer begins anew.</param>
/// <param name="StartTime">In seconds since 1970.</param>
/// <param name="Duration">In seconds.</param>
/// <param name="Title">The address of a text; empty for that of the offer, as the picture.</param>
/// <param name="SaleValueStr">What is special about it.</param>
/// <param name="Quantity">How often it can be bought.</param>
public sealed record DynamicOfferRemoteConfig(
    string OfferId, string SaleId, string ProductId, double StartTime, double Duration, string Title, string BackgroundUrl, string SaleValueStr,
    int Quantity, IReadOnlyList<IComposedReward> Rewards);

/// <summary>What the makers show together.</summary>
/// <param name="ButtonIconURL">The address of a picture; empty for that of the group.</param>
/// <param name="OfferIDs">Null for those of the group.</param>
public sealed record DynamicOfferGroupRemoteConfig(string GroupId, string ButtonIconURL, IReadOnlyList<string>? OfferIDs);

/// <summary>Lets the makers hold sales: what is sold, with what in it, from when on and for how long. Without their word the offers rest.</summary>
public sealed class DynamicOfferRemoteConfigSystem : OfferRemoteConfigSystem
{
    public List<DynamicOfferOverrider> offers = [];
    public List<DynamicOfferGroupOverrider> groups = [];
    public List<string> allowedProductIds = [];

    protected override void Apply(MeridelSDKRemoteConfig config)
    {
        // The last word counts.
        Dictionary<string, DynamicOfferRemoteConfig> sales = [];
        foreach (DynamicOfferRemoteConfig sale in ReadEntries(config, "dynamic_sale_offers", ReadOffer)) sales[sale.OfferId] = sale;
        foreach (DynamicOfferRemoteConfig sale in sales.Values) NameTarget(sale.ProductId, $"{sale.SaleId}__{sale.OfferId}");
        foreach (DynamicOfferOverrider offer in offers) offer.ApplyConfig(sales.GetValueOrDefault(offer.offerId));

        List<DynamicOfferGroupRemoteConfig> shown = ReadEntries(config, "dynamic_sale_offer_groups", ReadGroup);
        foreach (DynamicOfferGroupOverrider group in groups) group.ApplyConfig(shown.FindLast(entry => entry.GroupId == group.groupId), offers);
    }

    private DynamicOfferRemoteConfig? ReadOffer(MeridelSDKRemoteConfigReader reader, string id)
    {
        if (!offers.Exists(offer => offer.offerId == id))
        {
            Logger.Error<DynamicOfferRemoteConfigSystem>("No remote config found for offer {0}", id);
            return null;
        }
        DynamicOfferRemoteConfig sale = new(
            id, Text("sale_id"), Text("product_id"), Number("start_time"), Number("duration"), Text("title"), Text("background"), Text("sale_value"),
            (int)Number("quantity"), [.. reader.GetKeys($"{id}.reward_bundle").Select(ReadReward).OfType<IComposedReward>()]);
        if (IsProductValid(sale.ProductId, allowedProductIds) && IsPositive("startTime", sale.StartTime) && IsPositive("duration", sale.Duration)
            && IsPositive("quantity", sale.Quantity))
            return sale;
        Logger.Error<DynamicOfferRemoteConfigSystem>("Offer with saleId ({0}) verification failed", sale.SaleId);
        return null;

        string Text(string name) => reader.TryGetValue($"{id}.{name}", out string? text) ? text ?? "" : "";

        double Number(string name) => reader.TryGetValue($"{id}.{name}", out double number) ? number : 0;

        IComposedReward? ReadReward(string key) =>
            reader.TryGetValue($"{id}.reward_bundle.{key}", out double amount) && amount > 0 ? RewardRemoteConfig.Create(key, amount)
                : null;
    }

    private DynamicOfferGroupRemoteConfig? ReadGroup(MeridelSDKRemoteConfigReader reader, string id)
    {
        if (groups.Exists(group => group.groupId == id))
        {
            return new(
                id, reader.TryGetValue($"{id}.button_icon", out string? icon) ? icon ?? "" : "",
                reader.TryGetValue($"{id}.offers", out List<object?>? offerIds) ? [.. offerIds!.OfType<string>()] : null);
        }
        Logger.Error<DynamicOfferRemoteConfigSystem>("No remote config found for group {0}", id);
        return null;
    }

    private static bool IsPositive(string name, double value)
    {
        if (value > 0 && double.IsFinite(value)) return true;
        Logger.Error<DynamicOfferRemoteConfigSystem>("Config have invalid {0} ({1})", name, value);
        return false;
    }
}

/// <summary>Makes a sale of an offer. That needs a moment at which it begins, a fixed end, a limit and a look from afar.</summary>
[BeginsAfter(typeof(GenericOfferBehavior))]
public sealed class DynamicOfferOverrider : AssetContent
{
    /// <summary>What the makers call it.</summary>
    public string offerId = "";

    [Needed] public GenericOffer genericOffer = null!;

    /// <summary>The one for which the offer began.</summary>
    [Saved("saleId")] private string _saleId = "";

    private DynamicOfferRemoteConfig? _config;

    /// <param name="config">Null if there is no sale.</param>
    public void ApplyConfig(DynamicOfferRemoteConfig? config)
    {
        _config = config;
        (double begins, double ends) = config == null ? (double.PositiveInfinity, 0) : (config.StartTime, config.StartTime + config.Duration);
        genericOffer.ProductToBonus.TargetProduct.SetOverridingProductId(config?.ProductId);
        genericOffer.RewardBundle.SetOverrideRewards(config?.Rewards);
        genericOffer.Find<GenericOfferBehavior_TriggerByTimestamp>()?.SetOverridingConfig((begins, ends));
        genericOffer.Find<GenericOfferBehavior_TimerFixedEndTime>()?.SetOverridingConfig(ends);
        genericOffer.Find<GenericOfferBehavior_LimitedBuyCount>()?.SetOverridingConfig(config?.Quantity ?? 0);
        genericOffer.Find<GenericOfferBehavior_DynamicVisualConfig>()?.SetOverridingConfig(config?.Title, config?.BackgroundUrl, config?.SaleValueStr);
    }

    /// <summary>Another sale finds nothing of the last one.</summary>
    protected override void DoResume()
    {
        base.DoResume();
        string saleId = _config?.SaleId ?? "";
        if (saleId != _saleId || saleId == "")
        {
            _saleId = saleId;
            genericOffer.ActiveBehavior.TryDeactivate();
            foreach (IGenericOfferResetableBehavior behavior in genericOffer.Behaviors.OfType<IGenericOfferResetableBehavior>()) behavior.ResetBehavior();
        }
        if (_config != null) genericOffer.Find<GenericOfferBehavior_DynamicVisualConfig>()?.TriggerDownload();
    }
}

/// <summary>Lets the makers say which offers a group shows, and give its button a picture.</summary>
public sealed class DynamicOfferGroupOverrider : AssetContentSaveless
{
    /// <summary>What the makers call it.</summary>
    public string groupId = "";

    [Needed] public GenericOfferGroup genericOfferGroup = null!;

    /// <param name="config">Null if they say nothing.</param>
    /// <param name="known">The offers that the configuration can name.</param>
    public void ApplyConfig(DynamicOfferGroupRemoteConfig? config, List<DynamicOfferOverrider> known)
    {
        genericOfferGroup.OverrideOffers(config?.OfferIDs?.Select(id => known.Find(offer => offer.offerId == id)?.genericOffer).OfType<GenericOffer>());
        genericOfferGroup.remoteButtonIcon?.SetOverrideURL(config?.ButtonIconURL);
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        genericOfferGroup.remoteButtonIcon?.TriggerDownload();
    }
}
