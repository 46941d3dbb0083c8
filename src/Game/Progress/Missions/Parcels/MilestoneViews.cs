using Engine;
using KZRA.Core.Poolings;
using OstrelExtra.Composition;
using SpecialDelivery.NewMilestone;

namespace SpecialDelivery;

public class NewMilestoneManagerView : ComposedSOView<NewMilestoneManager>
{
    public double MaxMilestonePoint => Data?.MaxPoint ?? 1;

    public double CurrentPoint => Data?.point.Value ?? 0;

    public float MileStoneProgress => (float)Math.Clamp(CurrentPoint / MaxMilestonePoint, 0, 1);

    public bool IsAllClaimed => Data?.milestones.TrueForAll(static milestone => milestone.rewardClaimed.Value) == true;

    public bool IsMaxed => MileStoneProgress == 1;

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        Listen(Data?.MilestonePointProgressEvent, TriggerChangedAll);
    }
}

/// <summary>Each prize stands along the bar where it is reached.</summary>
public sealed class NewMilestoneManagerViewDetailProgress : NewMilestoneManagerView
{
    [Authored, Needed] private NewMilestoneView _milestoneViewPrefab = null!;
    [Authored, Needed] private Transform _milestonesContainer = null!;

    public List<NewMilestoneView> MilestoneViews { get; } = [];

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        ObjectPooling.DespawnViews(MilestoneViews);
        foreach (NewMilestone.NewMilestone milestone in Data?.milestones ?? [])
        {
            NewMilestoneView view = ObjectPooling.Spawn(_milestoneViewPrefab, _milestonesContainer)!;
            view.Setup(milestone);
            UiRect place = view.UiRect!;
            float part = (float)(milestone.requiredPoint / Math.Floor(MaxMilestonePoint));
            place.SetAnchors(place.AnchorMin with { X = part }, place.AnchorMax with { X = part });
            place.AnchoredPosition = Vector2.Zero;
            MilestoneViews.Add(view);
        }
    }

    protected override void DoOnTearDown()
    {
        base.DoOnTearDown();
        ObjectPooling.DespawnViews(MilestoneViews);
    }
}

public sealed class NewMilestoneView : ComposedSOView<NewMilestone.NewMilestone>
{
    public bool IsCrossed => Data?.IsMarkedAsCrossed == true;
    public bool IsRewardClaimed => Data?.rewardClaimed.Value == true;
    public bool IsClaimable => IsCrossed && !IsRewardClaimed;
    public double RequiredPoint => Data?.requiredPoint ?? 0;

    public Sprite? RewardIcon => Data?.reward.PreviewReward.Icon;

    /// <param name="rewardRect">Where the prize is seen.</param>
    public void ClaimReward(UiRect rewardRect)
    {
        if (!IsClaimable) return;
        NewMilestone.NewMilestone.RewardClaimResult result = Data!.ClaimReward();
        result.Reward.SpawnUIFX(rewardRect.Position, result.GivenExtra, true);
        TriggerChangedAll();
    }
}
