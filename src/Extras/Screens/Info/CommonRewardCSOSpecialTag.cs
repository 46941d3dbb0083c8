using OstrelExtra.Composition;

/// <summary>Marks rewards that are rare.</summary>
public sealed class CommonRewardCSOSpecialTag : ComposableView<IComposedReward>
{
    public List<RewardType> AcceptedSpecialTypes = [RewardType.LegendaryChest, RewardType.LegendaryCard];

    public bool IsSpecial => Data is { } reward && AcceptedSpecialTypes.Contains(reward.Type);
}
