using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;

namespace GenericOffers;

/// <summary>Fires once. The shot counts until the offer has followed it, even after a restart.</summary>
public abstract class GenericOfferBehavior_ActivationTrigger : GenericOfferBehavior, IGenericOfferActivationTrigger, IGenericOfferResetableBehavior
{
    public CallbackList OnTriggerChanged { get; set; } = new();

    [field: Saved("ActivateTriggered")] public bool ShouldActivate { get; private set; }

    [field: Saved("DeactivateTriggered")] public bool ShouldDeactivate { get; private set; }

    public virtual void ResetBehavior() => ShouldActivate = ShouldDeactivate = false;

    protected void TryTriggerActivate()
    {
        if (Offer.ActiveBehavior.IsActive || ShouldActivate) return;
        ShouldActivate = true;
        OnTriggerChanged.Invoke();
    }

    protected void TryTriggerDeactivate()
    {
        if (!Offer.ActiveBehavior.IsActive || ShouldDeactivate) return;
        ShouldDeactivate = true;
        OnTriggerChanged.Invoke();
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(Offer.ActiveBehavior.OnActivating, Forget);
        Listen(Offer.ActiveBehavior.OnDeactivating, Forget);
    }

    private void Forget() => ShouldActivate = ShouldDeactivate = false;
}

/// <summary>Begins the offer when a condition is met, and after each start on which it is.</summary>
public sealed class GenericOfferBehavior_ActivationTriggerByCondition : GenericOfferBehavior_ActivationTrigger
{
    [Needed] public BoolCSO activateCondition = null!;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(activateCondition, Check);
        Check();
    }

    private void Check()
    {
        if (activateCondition.Value) TryTriggerActivate();
    }
}

/// <summary>Ends the offer for good when it was bought so often.</summary>
public sealed class GenericOfferBehavior_LimitedBuyCount : GenericOfferBehavior, IGenericOfferActivationTrigger, IGenericOfferActivationAllowance, IGenericOfferResetableBehavior
{
    public int maxCount = 1;

    private OverridingConfig? _overridingConfig;

    /// <summary>What the makers set in place of it.</summary>
    public sealed record OverridingConfig(int MaxCount);

    public CallbackList OnBoughtCountChanged { get; set; } = new();

    [field: Saved("BoughtCount")] public int BoughtCount { get; private set; }

    public int MaxCount => _overridingConfig?.MaxCount ?? maxCount;

    public bool IsAllowed => BoughtCount < MaxCount;

    CallbackList IGenericOfferActivationTrigger.OnTriggerChanged => OnBoughtCountChanged;

    CallbackList IGenericOfferActivationAllowance.OnAllowanceChanged => OnBoughtCountChanged;

    bool IGenericOfferActivationTrigger.ShouldActivate => false;

    bool IGenericOfferActivationTrigger.ShouldDeactivate => !IsAllowed;

    public void SetOverridingConfig(OverridingConfig? config) => _overridingConfig = config;

    public void SetBoughtCount(int count)
    {
        if (count == BoughtCount) return;
        BoughtCount = count;
        OnBoughtCountChanged.Invoke();
    }

    public void ResetBehavior() => SetBoughtCount(0);

    protected override void DoResume()
    {
        base.DoResume();
        Listen(Offer.ProductToBonus.TargetProduct.OnPurchased, () => SetBoughtCount(BoughtCount + 1));
    }
}
