using GameFrameworkV1;
using Interactable;
using KZRA.Core;
using KZRA.Core.CallbackLists;
using OstrelExtra;

namespace GenericOffers;

/// <summary>Puts one active offer of the group after the other in front.</summary>
public sealed class GenericOfferGroupBehavior_FeaturedOffer : GenericOfferGroupBehavior
{
    /// <summary>In seconds.</summary>
    public float duration = 120;

    public CallbackList<GenericOfferGroupBehavior_FeaturedOffer> OnFeaturedOfferChanged { get; set; } = new();

    /// <summary>Null while none is active.</summary>
    [field: Reset] public GenericOffer? FeaturedOffer { get; private set; }

    public void NextFeaturedOffer()
    {
        List<GenericOffer> active = [.. Group.AllOffers.Where(static offer => offer.IsOffered)];
        GenericOffer? next = active.Count == 0 ? null : active[(active.IndexOf(FeaturedOffer!) + 1) % active.Count];
        if (next == FeaturedOffer) return;
        FeaturedOffer = next;
        OnFeaturedOfferChanged.Invoke(this);
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(Group.OnActiveOffersChanged, (_, changed) =>
        {
            if (FeaturedOffer == null || FeaturedOffer == changed) NextFeaturedOffer();
        });
        Listen(Updater.Every(duration), NextFeaturedOffer);
        NextFeaturedOffer();
    }
}

/// <summary>Offers materials to whoever builds a house for a customer: any one of the group, until an order is over.</summary>
public sealed class GenericOfferGroupBehavior_WSResourcePacks_ActiveTrigger : GenericOfferGroupBehavior
{
    protected override void DoResume()
    {
        base.DoResume();
        Listen(GameServices.BroadcastService.News<BroadcastData_ConstructionOrderStatus>(), OnOrderChanged);
    }

    private void OnOrderChanged(BroadcastData_ConstructionOrderStatus news)
    {
        if (news.BroadcastType == ConstructionOrderBroadcastType.Finished)
            foreach (GenericOffer offer in Group.ActiveOffers.ToArray()) offer.ActiveBehavior.TryDeactivate();
        else if (news.ConstructionOrder.AllowResourceOffer && Group.ActiveOffers.Count == 0) Activate(Group.AllOffers.GetRandom());
    }

    private static void Activate(GenericOffer? drawn)
    {
        if (drawn == null) return;
        drawn.Find<GenericOfferBehavior_LimitedBuyCount>()?.ResetBehavior();
        drawn.ActiveBehavior.TryActivate();
    }
}

/// <summary>Leads from an offer to the active ones beside it.</summary>
public sealed class GenericOfferBehavior_SimpleNavigateWithSet : GenericOfferBehavior
{
    public DynamicObjectReference<GenericOffer> PrevOffer { get; } = new();

    public DynamicObjectReference<GenericOffer> NextOffer { get; } = new();

    public void SetPrevOffer(GenericOffer? offer) => PrevOffer.SetTargetObject_T(offer);

    public void SetNextOffer(GenericOffer? offer) => NextOffer.SetTargetObject_T(offer);
}

/// <summary>Knows which offer stands beside which.</summary>
public sealed class GenericOfferNavigationInjector_Default : AssetContentSaveless
{
    /// <summary>In their order, one of each offer.</summary>
    public List<GenericOfferBehavior_SimpleNavigateWithSet> navigates = [];

    protected override void DoResume()
    {
        base.DoResume();
        foreach (GenericOfferBehavior_SimpleNavigateWithSet place in navigates)
        {
            Listen(place.Offer.ActiveBehavior.OnActivated, RefreshNavigations);
            Listen(place.Offer.ActiveBehavior.OnDeactivated, RefreshNavigations);
        }
        RefreshNavigations();
    }

    private void RefreshNavigations()
    {
        for (int i = 0; i < navigates.Count; i++)
        {
            navigates[i].SetPrevOffer(navigates.Take(i).LastOrDefault(static place => place.Offer.IsOffered)?.Offer);
            navigates[i].SetNextOffer(navigates.Skip(i + 1).FirstOrDefault(static place => place.Offer.IsOffered)?.Offer);
        }
    }
}
