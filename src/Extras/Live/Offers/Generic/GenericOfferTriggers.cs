using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra;
using OstrelExtra.Composition;
using OstrelExtra.Times;

namespace GenericOffers;

/// <summary>Ends the offer when a condition is met.</summary>
public sealed class GenericOfferBehavior_DeactivationTriggerByCondition : GenericOfferBehavior_ActivationTrigger
{
    [Needed] public BoolCSO deactivateCondition = null!;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(deactivateCondition, Check);
        Check();
    }

    private void Check()
    {
        if (deactivateCondition.Value) TryTriggerDeactivate();
    }
}

/// <summary>Begins the offer once between two moments; without the second one also later.</summary>
public sealed class GenericOfferBehavior_TriggerByTimestamp : GenericOfferBehavior_ActivationTrigger
{
    private const float CheckInterval = 1;

    /// <summary>In UTC.</summary>
    [Needed] public TimePicker earliestTriggerTime = new();
    public TimePicker? latestTriggerTime;

    [Saved("HasTriggered")] private bool _hasTriggered;

    private (double Earliest, double Latest)? _overridingTimes;

    private (double Earliest, double Latest) Times => _overridingTimes
        ?? (earliestTriggerTime.GetTimeAsSecondFromEpoch(), latestTriggerTime?.GetTimeAsSecondFromEpoch() ?? double.PositiveInfinity);

    /// <param name="times">In seconds since 1970; none for its own.</param>
    public void SetOverridingConfig((double Earliest, double Latest)? times) => _overridingTimes = times;

    /// <summary>Lets the offer begin once more.</summary>
    public override void ResetBehavior()
    {
        base.ResetBehavior();
        _hasTriggered = false;
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(Updater.Every(CheckInterval), CheckTime);
    }

    private void CheckTime()
    {
        double now = GameplayStatics.CurrentTime;
        if (_hasTriggered || Offer.ActiveBehavior.IsActive || now < Times.Earliest || now > Times.Latest) return;
        _hasTriggered = true;
        TryTriggerActivate();
    }
}

/// <summary>Lets the offer begin only while all conditions are met.</summary>
public sealed class GenericOfferActivationAllowance_ICondition : AssetContentSaveless, IGenericOfferActivationAllowance
{
    public List<BoolCSO> conditions = [];

    public CallbackList OnAllowanceChanged { get; set; } = new();

    public bool IsAllowed => conditions.TrueForAll(static condition => condition.Value);

    protected override void DoResume()
    {
        base.DoResume();
        foreach (BoolCSO condition in conditions) Listen(condition, OnAllowanceChanged.Invoke);
    }
}
