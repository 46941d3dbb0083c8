using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow.Idle;

namespace GenericOffers;

/// <summary>Offers that are shown together. Behaviours act on the group as a whole.</summary>
public sealed class GenericOfferGroup : AssetContentSaveless
{
    public List<GenericOffer> offers = [];
    public Sprite? mainUIButtonIcon;

    /// <summary>Takes its place once it is there.</summary>
    public RemoteSpriteCSO? remoteButtonIcon;

    /// <summary>The currency that the group sells: players who lack it are led here.</summary>
    public Currency soldCurrency;

    public List<GenericOfferGroupBehavior> behaviors = [];

    [Reset] private readonly List<GenericOffer> _activeOffers = [];

    private List<GenericOffer>? _overridingOffers;
    private bool _hasWakenUp;

    /// <summary>Called with the offer that has begun or ended.</summary>
    public CallbackList<GenericOfferGroup, GenericOffer> OnActiveOffersChanged { get; set; } = new();

    public IReadOnlyList<GenericOffer> AllOffers => _overridingOffers ?? offers;

    /// <summary>The offers that run now. Those that began last come last.</summary>
    public IReadOnlyList<GenericOffer> ActiveOffers => _activeOffers;

    public Sprite? MainUIButtonIcon => remoteButtonIcon?.Value ?? mainUIButtonIcon;

    public IReadOnlyList<GenericOfferGroupBehavior> Behaviors => behaviors;

    /// <param name="others">Take the place of its own, and have to be known before the game begins; null brings its own back.</param>
    public void OverrideOffers(IEnumerable<GenericOffer>? others)
    {
        if (others != null && _hasWakenUp) throw new InvalidOperationException("Cannot override offers after waken up");
        _overridingOffers = others?.ToList();
    }

    protected override void DoInitBind()
    {
        base.DoInitBind();
        foreach (GenericOfferGroupBehavior behavior in behaviors) behavior.Group = this;
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        _hasWakenUp = true;
    }

    protected override void DoResume()
    {
        base.DoResume();
        _activeOffers.Clear();
        foreach (GenericOffer offer in AllOffers)
        {
            Listen(offer.ActiveBehavior.OnActivated, () => Refresh(offer));
            Listen(offer.ActiveBehavior.OnDeactivated, () => Refresh(offer));
            if (offer.IsOffered) _activeOffers.Add(offer);
        }
    }

    private void Refresh(GenericOffer offer)
    {
        if (offer.IsOffered == _activeOffers.Contains(offer)) return;
        if (offer.IsOffered) _activeOffers.Add(offer);
        else _activeOffers.Remove(offer);
        OnActiveOffersChanged.Invoke(this, offer);
    }
}

[BeginsAfter(typeof(GenericOfferGroup))]
public abstract class GenericOfferGroupBehavior : AssetContentSaveless
{
    public GenericOfferGroup Group { get; internal set; } = null!;
}
