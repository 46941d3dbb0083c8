using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;

namespace SpecialDelivery.NewMilestone;

/// <summary>A prize for a number of opened parcels.</summary>
public sealed class NewMilestone : ComposedSO
{
    [Needed] public RewardCSO reward = null!;
    public double requiredPoint;
    [Needed] public VariableBoolCSO rewardClaimed = null!, isCrossed = null!;
    public string rewardContext = "mile_stone";

    public bool IsMarkedAsCrossed => isCrossed.Value;

    public void MarkAsCrossed() => isCrossed.SetCurrentValue(true);

    public void MarkAsClaimed() => rewardClaimed.SetCurrentValue(true);

    /// <summary>Gives the reward without asking whether it is due.</summary>
    public RewardClaimResult ClaimReward()
    {
        using RewardContextual.RewardContextScope named = new(rewardContext);
        MarkAsClaimed();
        reward.GiveReward(World, null, out GivenRewardData given);
        return new(reward, given);
    }

    public sealed record RewardClaimResult(IComposedReward Reward, GivenRewardData GivenExtra);
}

/// <summary>Prizes on the way: a point for each opened parcel while it is active.</summary>
public sealed class NewMilestoneManager : ComposedSO
{
    [Needed] public VariableDoubleCSO point = null!;

    /// <summary>The nearest first.</summary>
    public List<NewMilestone> milestones = [];

    [Needed] public BoolCSO isActive = null!;

    /// <summary>Raised when a prize was reached or paid.</summary>
    public CallbackList<NewMilestoneManager> OnMilestonesStatusChanged { get; set; } = new();

    public CallbackList<NewMilestoneManager> MilestonePointProgressEvent { get; set; } = new();

    /// <summary>The points at which the last prize comes.</summary>
    public double MaxPoint => milestones.Select(static milestone => milestone.requiredPoint).DefaultIfEmpty(1).Max();

    public void OnPointChanged()
    {
        RefreshMilestoneCrossingStatus();
        MilestonePointProgressEvent.Invoke(this);
    }

    public void RefreshMilestoneCrossingStatus()
    {
        foreach (NewMilestone milestone in milestones)
            if (!milestone.IsMarkedAsCrossed && CheckCurrentPointCrossMilestonePoint(milestone)) milestone.MarkAsCrossed();
    }

    public bool CheckCurrentPointCrossMilestonePoint(NewMilestone milestone) => point.Value >= milestone.requiredPoint;

    public void InvokeOnMilestonesStatusChanged() => OnMilestonesStatusChanged.Invoke(this);

    protected override void DoResume()
    {
        base.DoResume();
        Listen(point, OnPointChanged);
        foreach (NewMilestone milestone in milestones)
        {
            Listen(milestone.isCrossed, InvokeOnMilestonesStatusChanged);
            Listen(milestone.rewardClaimed, InvokeOnMilestonesStatusChanged);
        }
    }
}
