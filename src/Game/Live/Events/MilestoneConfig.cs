using Engine;

/// <summary>A prize of a live event as authors write it.</summary>
public sealed class MilestoneRawConfig
{
    public double cashRequire;
    public string rcRewardId = "";
    public double rcRewardAmount;

    public double CashRequire => cashRequire;

    public string RCRewardId => rcRewardId;

    public double RCRewardAmount => rcRewardAmount;
}

/// <summary>A prize of a live event, and the score that it takes.</summary>
[DeclaredOnly]
public sealed class MilestoneConfig
{
    public double CashRequired => 0;

    /// <summary>Null if nobody knows its key.</summary>
    public IComposedReward? Reward => null;

    public IReadOnlyList<IComposedReward> ExtraRewards => [];

    public RewardType RewardType => Reward?.Type ?? RewardType.None;

    public double RewardAmount => Reward?.GetAmount() ?? 0;

    public GivingRewardData PreviewReward => Reward?.PreviewReward ?? default;
}
