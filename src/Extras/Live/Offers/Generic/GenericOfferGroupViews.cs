using Engine;
using KZRA.Core.MVC;
using Varrow;

namespace GenericOffers;

/// <summary>What a group offers now.</summary>
public class IGenericOfferGroupView : View<GenericOfferGroup>
{
    public IReadOnlyList<GenericOffer>? ActiveOffers => Data?.ActiveOffers;

    public bool HasActiveOffers => Data is { ActiveOffers.Count: > 0 };

    public Sprite? MainUIButtonIcon => Data?.MainUIButtonIcon;

    /// <summary>Null if none of them has an end.</summary>
    public GenericOffer? OfferWithLeastDuration => ActiveOffers?.Where(static offer => offer.RemainingTime > 0).MinBy(static offer => offer.RemainingTime);

    public void OpenPopup() => PopupController.Open<DynamicOfferGroupPopup>(Data, dismissCurrent: true);

    protected override void Follow(GenericOfferGroup data)
    {
        Listen(data.OnActiveOffersChanged, TriggerChangedAll);
        Listen(data.remoteButtonIcon, TriggerChangedAll);
    }
}

/// <summary>One offer of a group at a time, with a dot for each.</summary>
public sealed class IGenericOfferGroupView_OfferCarousel : IGenericOfferGroupView
{
    private int _index;

    public GenericOffer? CurrentOffer => ActiveOffers?.ElementAtOrDefault(_index);

    /// <summary>One for each offer; that of the current one shines.</summary>
    public IReadOnlyList<bool> OfferIndicators => [.. Enumerable.Range(0, Count).Select(i => i == _index)];

    public bool ShouldHideLeftButton => _index == 0;

    public bool ShouldHideRightButton => _index >= Count - 1;

    public bool ShouldHideIndicators => Count < 2;

    private int Count => ActiveOffers?.Count ?? 0;

    public void NextOffer() => Move(1);

    public void PreviousOffer() => Move(-1);

    protected override void Follow(GenericOfferGroup data)
    {
        _index = 0;
        Listen(data.OnActiveOffersChanged, () => Move(0));
        base.Follow(data);
    }

    private void Move(int by)
    {
        int next = _index + by < 0 ? Count - 1 : _index + by >= Count ? 0 : _index + by;
        if (next == _index) return;
        _index = next;
        TriggerChangedAll();
    }
}

public sealed class GenericOfferGroupBehaviorView_FeaturedOffer : View<GenericOfferGroupBehavior_FeaturedOffer>
{
    public GenericOffer? FeaturedOffer => Data?.FeaturedOffer;

    public bool HasFeaturedOffer => FeaturedOffer != null;

    protected override void Follow(GenericOfferGroupBehavior_FeaturedOffer data) => Listen(data.OnFeaturedOfferChanged, TriggerChangedAll);
}

/// <summary>Leads from the offer that it shows to those beside it.</summary>
public sealed class IGenericOfferBehavior_SimpleNavigateView : View<GenericOffer>
{
    public GenericOffer? PrevOffer => Place?.PrevOffer.GetTargetObject_T();

    public GenericOffer? NextOffer => Place?.NextOffer.GetTargetObject_T();

    public bool HasPrevOffer => PrevOffer != null;

    public bool HasNextOffer => NextOffer != null;

    public void ShowPrevOffer() => Setup(PrevOffer);

    public void ShowNextOffer() => Setup(NextOffer);

    private GenericOfferBehavior_SimpleNavigateWithSet? Place => Data?.Find<GenericOfferBehavior_SimpleNavigateWithSet>();

    protected override void Follow(GenericOffer data)
    {
        Listen(Place?.PrevOffer.OnTargetObjectChanged, TriggerChangedAll);
        Listen(Place?.NextOffer.OnTargetObjectChanged, TriggerChangedAll);
    }
}
