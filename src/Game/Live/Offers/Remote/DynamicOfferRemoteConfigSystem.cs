using Engine;
using GameFrameworkV1;
using GenericOffers;
using RemoteConfig;

/// <summary>A sale as the makers describe it.</summary>
/// <param name="SaleId">Another one begins the offer anew.</param>
/// <param name="StartTime">In seconds since 1970.</param>
/// <param name="Duration">In seconds.</param>
/// <param name="Title">The address of a text; empty for that of the offer, as the picture.</param>
/// <param name="SaleValueStr">What is special about it.</param>
/// <param name="Quantity">How often it can be bought.</param>
public sealed record DynamicOfferRemoteConfig(
    string OfferId, string SaleId, string ProductId, double StartTime, double Duration, string Title, string BackgroundUrl, string SaleValueStr,
    int Quantity, IReadOnlyList<IComposedReward> Rewards);

/// <summary>Lets the makers hold sales: what is sold, with what in it, from when on and for how long. Without their word the offers rest.</summary>
public sealed class DynamicOfferRemoteConfigSystem : OfferRemoteConfigSystem
{
    public List<DynamicOfferOverrider> offers = [];
    public List<string> allowedProductIds = [];

    protected override void Apply(MeridelSDKRemoteConfig config)
    {
        // The last word counts.
        Dictionary<string, DynamicOfferRemoteConfig> sales = [];
        foreach (DynamicOfferRemoteConfig sale in ReadEntries(config, "dynamic_sale_offers", ReadOffer)) sales[sale.OfferId] = sale;
        foreach (DynamicOfferRemoteConfig sale in sales.Values) NameTarget(sale.ProductId, $"{sale.SaleId}__{sale.OfferId}");
        foreach (DynamicOfferOverrider offer in offers) offer.ApplyConfig(sales.GetValueOrDefault(offer.offerId));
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
        if (IsProductValid(sale.ProductId, allowedProductIds) && IsPositive("startTime", sale.StartTime) && IsPositive("duration", sale.Duration) && IsPositive("quantity", sale.Quantity))
            return sale;
        Logger.Error<DynamicOfferRemoteConfigSystem>("Offer with saleId ({0}) verification failed", sale.SaleId);
        return null;

        string Text(string name) => reader.TryGetValue($"{id}.{name}", out string? text) ? text ?? "" : "";

        double Number(string name) => reader.TryGetValue($"{id}.{name}", out double number) ? number : 0;

        IComposedReward? ReadReward(string key) =>
            reader.TryGetValue($"{id}.reward_bundle.{key}", out double amount) && amount > 0 ? RewardRemoteConfig.Instance?.CreateDynamicReward(key, amount) : null;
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
        Find<GenericOfferBehavior_TriggerByTimestamp>()?.SetOverridingConfig((begins, ends));
        Find<GenericOfferBehavior_TimerFixedEndTime>()?.SetOverridingConfig(ends);
        Find<GenericOfferBehavior_LimitedBuyCount>()?.SetOverridingConfig(config?.Quantity ?? 0);
        Find<GenericOfferBehavior_DynamicVisualConfig>()?.SetOverridingConfig(config?.Title, config?.BackgroundUrl, config?.SaleValueStr);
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
        else
        {
            // The makers may have changed its end.
            Find<GenericOfferBehavior_TimerFixedEndTime>()?.ResetBehavior();
        }
        if (_config != null) Find<GenericOfferBehavior_DynamicVisualConfig>()?.TriggerDownload();
    }

    private T? Find<T>() where T : class
    {
        T? behavior = genericOffer.Behaviors.OfType<T>().FirstOrDefault();
        if (behavior == null) Logger.Error<DynamicOfferOverrider>("{0} has no {1}", genericOffer, typeof(T));
        return behavior;
    }
}
