using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using OstrelExtra.Composition;
using SmartSpawner;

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
