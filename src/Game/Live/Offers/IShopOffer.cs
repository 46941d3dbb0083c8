using Engine;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;
using KZRA.Supports.Redirecting;
using OstrelExtra.Composition;
using Shop;
using SmartSpawner;

/// <summary>Something that is offered for a time, of whatever kind. The shop's first section has a card for it.</summary>
public interface IShopOffer
{
    /// <summary>Whether it is offered, or what its card says.</summary>
    CallbackList OnOfferChanged { get; }

    bool IsOffered { get; }

    string Title { get; }

    /// <summary>A few words below the title.</summary>
    string About { get; }

    Sprite? Picture { get; }

    /// <summary>The price, or what is missing until it can be had.</summary>
    string ButtonText { get; }

    /// <summary>Whether the offer can be bought. Something may still be missing.</summary>
    bool CanBuy => true;

    /// <summary>In seconds; 0 if it has no end.</summary>
    double RemainingTime => 0;

    /// <summary>Something of it can be had for nothing.</summary>
    bool HasGift => false;

    /// <summary>The template of its card; null for the one that all share.</summary>
    SceneObject? OwnCard => null;

    void Open();
}

/// <summary>Shows offers by cards of their own, if they have one.</summary>
public sealed class IGenericOfferGroupView_TargetProvider : SceneComponent, ISpawnerTargetProvider
{
    public bool ShouldProvidePrefabFor(ISmartSpawner spawner, object? data, int index) => data is IShopOffer { OwnCard: not null };

    public EngineObject? ProvidePrefab(ISmartSpawner spawner, object? data, int index) => CommonSpawnerModule.ViewOn(((IShopOffer)data!).OwnCard);
}

/// <summary>All that is offered now.</summary>
public sealed class OffersSectionCSO : ShopSectionCSO
{
    public List<IShopOffer> offers = [];

    /// <summary>A group whose offers come behind the others.</summary>
    public GenericOffers.GenericOfferGroup? group;

    public CallbackList OnOffersChanged { get; set; } = new();

    /// <summary>What costs nothing comes first.</summary>
    public IReadOnlyList<IShopOffer> Offers => [.. All.Where(static offer => offer.IsOffered).OrderByDescending(static offer => offer.HasGift)];

    public override bool HasGift => IsOffered && Offers.Any(static offer => offer.HasGift);

    public override bool IsOffered => base.IsOffered && All.Any(static offer => offer.IsOffered);

    private IEnumerable<IShopOffer> All => offers.Concat(group?.AllOffers ?? []);

    protected override void DoResume()
    {
        base.DoResume();
        foreach (IShopOffer offer in All) Listen(offer.OnOfferChanged, OnOffersChanged.Invoke);
        Listen(condition, OnOffersChanged.Invoke);
    }
}

/// <summary>The section, and the button beside the world that leads there.</summary>
public sealed class OffersSectionView : View<OffersSectionCSO>
{
    /// <summary>So many show at first; 0 for all.</summary>
    public int most;

    private bool _showsAll;

    public IReadOnlyList<IShopOffer>? Offers => HasMore ? [.. Data!.Offers.Take(most)] : Data?.Offers;

    public bool HasMore => !_showsAll && most > 0 && Data?.Offers.Count > most;

    public bool HasOffers => Data is { IsOffered: true };

    public bool HasGift => Data is { HasGift: true };

    public void ShowAll()
    {
        _showsAll = true;
        TriggerChangedAll();
    }

    public void OpenShop() => RedirectRegistry.Lead(new RedirectTarget_ToShopSection(ShopManagerType.MainShop, ShopPageType.NormalShop, ShopSectionType.NoAds));

    protected override void Follow(OffersSectionCSO data) => Listen(data.OnOffersChanged, TriggerChangedAll);
}

/// <summary>Bindings with <c>on=time</c> follow the clock.</summary>
public abstract class OfferView<T> : View<T> where T : IShopOffer
{
    public bool IsOffered => Data is { IsOffered: true };

    public string? Title => Data?.Title;

    public string? About => Data?.About;

    public Sprite? Picture => Data?.Picture;

    public string? ButtonText => Data?.ButtonText;

    /// <summary>What its button promises: 0 nothing yet, 1 something for money, 2 something for nothing.</summary>
    public int Way => Data switch { { HasGift: true } => 2, { CanBuy: true } => 1, _ => 0 };

    public double RemainingTime => Data?.RemainingTime ?? 0;

    public bool HasEnd => RemainingTime > 0;

    public void Open() => Data?.Open();

    protected override void Follow(T data)
    {
        Listen(data.OnOfferChanged, TriggerChangedAll);
        Listen(Countdown.Ticks, () => TriggerChanged("time"));
    }
}

/// <summary>The card of any offer.</summary>
public sealed class ShopOfferView : OfferView<IShopOffer>;
