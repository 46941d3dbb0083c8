using KZRA.Core.CallbackLists;
using OstrelExtra;

namespace GenericOffers;

/// <summary>Ends the offer some time after its beginning, but not while the player reads it or pays.</summary>
public abstract class GenericOfferBehavior_Timer : GenericOfferBehavior, IGenericOfferActivationTrigger, IGenericOfferResetableBehavior
{
    private const float CheckInterval = 1;

    public CallbackList OnTriggerChanged { get; set; } = new();

    /// <summary>0 while the offer is not active.</summary>
    [field: SavedMoment("EndTime")] public double EndTime { get; private set; }

    public double RemainingTime => Math.Max(0, EndTime - GameplayStatics.CurrentTime);

    bool IGenericOfferActivationTrigger.ShouldActivate => false;

    bool IGenericOfferActivationTrigger.ShouldDeactivate => EndTime > 0 && RemainingTime == 0 && !Offer.IsInHands;

    /// <summary>Starts the offer's time anew.</summary>
    public void ResetBehavior() => EndTime = Offer.ActiveBehavior.IsActive ? FindEnd() : 0;

    protected abstract double FindEnd();

    protected override void DoResume()
    {
        base.DoResume();
        // Behaviours that reset others when the offer begins have done so before, in OnActivating.
        Listen(Offer.ActiveBehavior.OnActivated, ResetBehavior);
        Listen(Offer.ActiveBehavior.OnDeactivating, ResetBehavior);
        Listen(Updater.Every(CheckInterval), CheckTime);
        // A later version may give an end to what began without one.
        if (EndTime == 0) ResetBehavior();
    }

    private void CheckTime()
    {
        if (EndTime > 0 && RemainingTime == 0) OnTriggerChanged.Invoke();
    }
}
