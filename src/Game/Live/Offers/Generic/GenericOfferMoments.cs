using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;

namespace GenericOffers;

/// <summary>A moment at which an offer may open by itself.</summary>
public interface IGenericOfferSupport_TriggerPoint
{
    CallbackList OnTriggered { get; }
}

/// <summary>Does something whenever the player opens the offer.</summary>
public sealed class GenericOfferBehavior_PopupShowedTrigger : GenericOfferBehavior
{
    public DesignerEvent onPopupShowedEvent = new();
}

/// <summary>Puts a badge on the offer while a condition is met.</summary>
public sealed class GenericOfferBehavior_NotificationByCondition : GenericOfferBehavior
{
    [Needed] public BoolCSO notificationCondition = null!;

    public IBool HasNoti => notificationCondition;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(notificationCondition, Offer.OnOfferChanged.Invoke);
    }
}
