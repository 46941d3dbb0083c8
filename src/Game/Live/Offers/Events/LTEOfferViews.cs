using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using OstrelExtra.Composition;
using SmartSpawner;
using Varrow.Idle;

/// <summary>Closes when the offer ends, too.</summary>
public sealed class ILTEOfferPopup : BundleOfferPopup
{
    /// <summary>Shows what only these offers have.</summary>
    public ILTEOfferView? details;

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        ILTEOffer offer = (ILTEOffer)data!;
        details?.Setup(offer);
        Listen(offer.OnStateChanged, CloseIfOver);
    }

    protected override void OnDismissed()
    {
        ILTEOffer offer = (ILTEOffer)ViewData!;
        details?.TearDown();
        base.OnDismissed();
        offer.OnPopupClosed();
    }

    private void CloseIfOver(ILTEOffer offer)
    {
        if (!offer.IsActive) RequestDismiss();
    }
}

public sealed class ILTEOfferView : OfferView<ILTEOffer>
{
    public bool IsLastChance => Data is { IsLastChance: true };

    public bool IsPurchased => Data is { BoughtCount.Value: > 0 };

    public ILTEOfferVisualConfig? VisualConfig => Data?.VisualConfig;

    public RemainingCSO? RemainingCSO => Data?.RemainingPurchase;
}

public sealed class LTEOffer_LuckyNumberView : View<LTEOffer_LuckyNumber>
{
    public double GoldMultiplier => Data?.goldMultiplier.Value ?? 0;

    /// <summary>In minutes.</summary>
    public double OfflineDurationBonus => 60 * Data?.offlineDurationBonus.Value ?? 0;

    public double RVRollsAdded => Data?.rvRollsAdded.Value ?? 0;
}

public sealed class ILTEOfferVisualConfigView : View<ILTEOfferVisualConfig>
{
    /// <summary>Below it lies the background that the offer brings.</summary>
    public Transform? container;

    private SceneObject? _background;

    public string? DisplayName => Data?.DisplayName;

    public string? BonusString => Data?.BonusString;

    public Sprite? BannerSprite => Data?.BannerSprite;

    public Supervisor? FeaturedSupervisor => Data?.FeaturedSupervisor;

    public bool HasSupervisor => FeaturedSupervisor != null;

    protected override void Follow(ILTEOfferVisualConfig data)
    {
        if (container == null || data.PopupBackgroundPrefab is not { } background) return;
        _background = background.Clone(container.Object);
        EndWith(_background.Destroy);
    }
}

/// <summary>Finds the offers of the world that it shows.</summary>
public sealed class WorldView_LTEOfferSystem : View<World>
{
    public ILTEOfferSystem? OfferSystem => Data?.FindBeside<LTEOfferSystem>().FirstOrDefault();
}

public class ILTEOfferSystemView : View<ILTEOfferSystem>
{
    public IEnumerable<ILTEOffer>? ActiveOffers => Data?.AllOffers.Where(static offer => offer.IsActive);

    public IEnumerable<ILTEOffer>? OffersWithBanner => ActiveOffers?.Where(static offer => offer.VisualConfig.HasBanner);

    public ILTEOffer? FeaturedOffer => Data?.FeaturedOffer;

    public bool SystemActive => Data is { ActiveCondition: null or { Value: true } };

    public bool ShowBtn => SystemActive && FeaturedOffer != null;

    protected override void Follow(ILTEOfferSystem data)
    {
        foreach (ILTEOffer offer in data.AllOffers) Listen(offer.OnStateChanged, TriggerChangedAll);
        Listen(data.OnFeaturedOfferChanged, TriggerChangedAll);
        Listen(data.ActiveCondition, TriggerChangedAll);
    }
}

/// <summary>Shows the offers of certain types.</summary>
public sealed class ILTEOfferSystemView_OffersByType : ILTEOfferSystemView
{
    public LTEOfferType targetType;

    public IEnumerable<ILTEOffer>? MatchingOffers => Data?.AllOffers.Where(offer => offer.OfferType.HasFlag(targetType));

    public ILTEOffer? FirstMatchingOffer => MatchingOffers?.FirstOrDefault();
}

/// <summary>Shows each offer by its own banner.</summary>
public sealed class LTEOffer_BannerSpawnModule : SceneComponent, ISpawnerTargetProvider
{
    public bool ShouldProvidePrefabFor(ISmartSpawner spawner, object? data, int index) => data is ILTEOffer;

    public EngineObject? ProvidePrefab(ISmartSpawner spawner, object? data, int index) =>
        CommonSpawnerModule.ViewOn(((ILTEOffer)data!).VisualConfig.BannerPrefab);
}

/// <summary>Makes one of all rewards of a type. They come last.</summary>
public sealed class LTEOfferRewardListInterceptor : SceneComponent, ISpawnerListInterceptor
{
    public List<RewardType> groupedRewardTypes = [];

    public IEnumerable<object?>? Intercept(ISmartSpawner spawner, IEnumerable<object?>? list)
    {
        if (list == null) return null;
        ILookup<bool, object?> isGrouped = list.ToLookup(item => item is IComposedReward reward && groupedRewardTypes.Contains(TypeOf(reward)));
        return isGrouped[false].Concat(isGrouped[true].Cast<IComposedReward>().GroupBy(TypeOf)
            .Select(static group => new RuntimeComposedReward(group.Last().World,
                new() { Type = group.Key, Amount = group.Sum(static reward => reward.GetAmount()) }))
            .Where(static sum => sum.GetAmount() > 0));
    }

    /// <summary>Cards count by how rare they are.</summary>
    private static RewardType TypeOf(IComposedReward reward) => (reward.Type, reward.PreviewReward.Supervisor?.MetaModule.CardType) switch
    {
        (RewardType.Card, CardRarity.Rare) => RewardType.RareCard,
        (RewardType.Card, CardRarity.Epic) => RewardType.EpicCard,
        (RewardType.Card, CardRarity.Legend) => RewardType.LegendaryCard,
        var (type, _) => type,
    };
}
