using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using SmartSpawner;
using Varrow.Idle;

public sealed class LTEOffer_LuckyNumberView : View<LTEOffer_LuckyNumber>
{
    public double GoldMultiplier => Data?.goldMultiplier.Value ?? 0;

    /// <summary>In minutes.</summary>
    public double OfflineDurationBonus => 60 * Data?.offlineDurationBonus.Value ?? 0;

    public double RVRollsAdded => Data?.rvRollsAdded.Value ?? 0;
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
