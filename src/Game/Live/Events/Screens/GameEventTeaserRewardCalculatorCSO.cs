using OstrelExtra.Composition;

/// <summary>Says what the poster of a live event promises.</summary>
public sealed class GameEventTeaserRewardCalculatorCSO : ComposedSO
{
    /// <summary>Authored: the best ones first. Others aren't worth a poster.</summary>
    public List<RewardType> includedRewardTypes = [];

    protected override bool DoHasPersistentData => false;

    /// <summary>All milestones together, each kind of reward once.</summary>
    public IReadOnlyList<EventPreviewReward> GetDisplayedTeaserRewards(WorldGameEvent gameEvent)
    {
        IEnumerable<IComposedReward> rewards = gameEvent.MilestoneConfigs.SelectMany(static milestone => milestone.ExtraRewards.Prepend(milestone.Reward)).OfType<IComposedReward>();
        IEnumerable<GivingRewardData> worthIt = rewards.Select(static reward => reward.PreviewReward).Where(reward => includedRewardTypes.Contains(reward.Type));
        return [.. RewardCommons.MergeGivingRewards(worthIt).OrderBy(reward => includedRewardTypes.IndexOf(reward.Type)).Select(static reward => new EventPreviewReward(reward))];
    }
}
