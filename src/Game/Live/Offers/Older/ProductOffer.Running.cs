using OstrelExtra;

namespace Varrow;

// How an offer runs, from waiting to sold or over.
public partial class ProductOffer
{
    private const float CheckInterval = 0.5f;

    /// <summary>The player is reading the offer or paying for it, so it must not go away.</summary>
    private bool IsInHands => Store.Instance.ProductUnderWay is { } paid && ProductOfConcern(paid)
        || OfferPopupController.Instance?.Container.Popups.Any(popup => popup.PopupData == this) == true;

    /// <param name="context">Where the player is, for reports.</param>
    public void Purchase(string? context) => Purchase(EffectiveProduct, context);

    public void ManualActivate()
    {
        if (CurrentState != State.Activated) Activate();
    }

    public void ManualDeactivate()
    {
        if (CurrentState == State.Activated) Change(hasLastChance ? State.LastChance : State.Expired);
    }

    /// <summary>Notes that the player has seen the offer once more.</summary>
    public void ConsumeLastChance()
    {
        if (CurrentState == State.LastChance) Change(State.Expired);
        else Logger.Error<ProductOffer>(key + ": It MUST be in LastChance state");
    }

    /// <summary>Puts the offer back to before it began.</summary>
    public void Reset()
    {
        (TrackingToken, ShowEventSent, FirstTouchTime, EndTime) = ("", false, 0, 0);
        Change(State.Waiting);
    }

    /// <summary>Runs if it may. After a <see cref="Reset"/> somebody has to say so.</summary>
    public void BeginAnew()
    {
        CheckPlayer();
        if (CurrentState == State.Waiting && triggerCondition is { Meets: true }) Activate();
    }

    /// <summary>Opens the offer, because the player wants to read it.</summary>
    public void Open()
    {
        OfferPopupController.Instance?.Show(this);
        if (!ignoreAnalytics && EffectiveProduct is { Offer: not null } wanted) Analytics.OnOfferClicked(Describe(wanted));
    }

    /// <summary>The player sees the offer.</summary>
    public void TriggerShown()
    {
        OnShown.Invoke();
        if (ignoreAnalytics || ShowEventSent && !repeatedShowEvent || EffectiveProduct is not { Offer: not null } shown) return;
        ShowEventSent = true;
        Analytics.OnOfferShown(Describe(shown));
    }

    internal SimpleAnalyticalOffer Describe(Inventory.Product sold) => new(sold, PurchaseTimer, "popup", key);

    protected void Purchase(Inventory.Product? wanted, string? context)
    {
        if (wanted == null) return;
        PurchaseTimer = Math.Max(0, (long)(RemainingTime * 1000));
        Store.Instance.Purchase(wanted.id, context);
    }

    /// <summary>Whether nothing of the offer is left to buy after this purchase.</summary>
    protected virtual bool IsOverWith(Inventory.Product bought) => true;

    protected override void DoResume()
    {
        base.DoResume();
        if (FirstTouchTime <= 0)
        {
            FirstTouchTime = GameplayStatics.CurrentTime;
            ValueChanged?.Invoke(1, 0);
        }
        BeginAnew();
        Listen(triggerCondition?.Changed, OnConditionChanged);
        Listen(Store.Instance.Purchased, OnPurchased);
        Listen(Updater.Every(CheckInterval, realtime: true), CheckTime);
    }

    private void CheckTime()
    {
        if (CurrentState != State.Activated) return;
        TimerChanged.Invoke(this);
        if (RemainingTime < 0 && !IsInHands) ManualDeactivate();
    }

    /// <summary>Whether it is for this player, and what they have bought meanwhile, also on another device.</summary>
    private void CheckPlayer()
    {
        bool isRejected = rejectCondition is { Value: true };
        if (isRejected && CurrentState != State.Rejected) Change(State.Rejected);
        if (CurrentState == State.Rejected && (prerequisite == null || !isRejected && shouldResetIfRejectConditionFalse)) CurrentState = State.Waiting;
        if (CurrentState == State.Waiting && prerequisite is { Meets: false }) CurrentState = State.Rejected;
        if (CurrentState == State.Rejected || MultiplePurchases) return;
        if (!Purchased && CurrentState == State.Purchased) CurrentState = State.Waiting;
        else if (Purchased && (CurrentState != State.Expired || availableOnExpired)) CurrentState = State.Purchased;
    }

    private void OnConditionChanged()
    {
        bool canRun = CurrentState == State.Waiting || MultiplePurchases && CurrentState is not (State.Activated or State.Rejected);
        if (canRun && triggerCondition!.Meets && TrackingToken != offerTokenSelector.Token.Value) Activate();
    }

    private void Activate()
    {
        hooker?.Draw();
        TrackingToken = offerTokenSelector.Token.Value;
        StartTime = GameplayStatics.CurrentTime;
        EndTime = StartTime + OfferDuration;
        Change(State.Activated);
    }

    private void OnPurchased(string productId)
    {
        if (CurrentState == State.Rejected || CurrentState == State.Purchased && !MultiplePurchases) return;
        if (Inventory.Instance.Find(productId) is not { } bought || !ProductOfConcern(bought)) return;
        // Whoever shows the offer hears of each part of it.
        Change(IsOverWith(bought) ? State.Purchased : CurrentState);
        OfferPurchased.Invoke(this, bought);
    }

    private void Change(State next)
    {
        State before = CurrentState;
        CurrentState = next;
        StateChanged.Invoke(this, before);
        ValueChanged?.Invoke(0, (double)next);
    }
}
