/// <summary>What the other half of a pass brings, summed up.</summary>
public sealed class NewpassView_PremiumRewardList : ANewpassView
{
    /// <summary>The types to show, in this order; all of them, if left out.</summary>
    public List<RewardType> rewardTypes = [];

    /// <summary>The paid rewards, without those behind the last level, whose number is not known.</summary>
    public IReadOnlyList<RewardValue> Rewards =>
    [
        .. RewardCommons.MergeGivingRewards(Data?.Levels.levelConfigs.Select(static level => level.PremiumReward).OfType<RewardCSO>()
            .Select(static reward => reward.PreviewReward) ?? [])
            .Where(reward => rewardTypes.Count == 0 || rewardTypes.Contains(reward.Type))
            .OrderBy(reward => rewardTypes.IndexOf(reward.Type)).ThenBy(static reward => RewardTypeUtils.GetDisplayOrderIndex(reward.Type))
            .Select(static reward => new RewardValue(reward)),
    ];

    public bool HasFurtherLevels => OfFurtherLevels != null;

    /// <summary>What each level behind the last one adds to them; null if there are none.</summary>
    public string? OfFurtherLevels =>
        Data?.Levels is { onlyUseFixedLevels: false, infiniteLevelConfig.PremiumReward: { } reward } ? reward.GetFullName() : null;
}
