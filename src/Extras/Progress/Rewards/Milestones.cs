using KZRA.Core.CallbackLists;

namespace Milestone;

/// <summary>Something to reach, and what the player gets for it.</summary>
public interface IMilestone
{
    IMilestoneRequirement Requirement { get; }

    IMilestoneReward Reward { get; }

    void ClaimReward();
}

public interface IMilestoneRequirement
{
    CallbackList<IMilestoneRequirement> OnChanged { get; set; }

    bool Meet { get; }
}

public interface IMilestoneReward
{
    /// <summary>What lists show before the rewards are given.</summary>
    IEnumerable<GivingRewardData> GetPreviewRewards();
}

public sealed class MilestoneRequirement_Score(double scoreRequire) : IMilestoneRequirement
{
    /// <summary>Raised when the player reaches the score or falls below it.</summary>
    public CallbackList<IMilestoneRequirement> OnChanged { get; set; } = new();

    public double ScoreRequire => scoreRequire;

    public double CurrentScore { get; private set; }

    public bool Meet => scoreRequire <= CurrentScore;

    public void SetCurrentScore(double score)
    {
        bool was = Meet;
        CurrentScore = score;
        if (Meet != was) OnChanged.Invoke(this);
    }
}

public sealed class MilestoneReward_RewardBundleCSO(RewardBundleCSO bundle) : IMilestoneReward
{
    public IEnumerable<GivingRewardData> GetPreviewRewards() => bundle.Rewards.Select(static reward => reward.PreviewReward);
}

public sealed class MilestoneReward_RewardCSO(IComposedReward reward) : IMilestoneReward
{
    public IEnumerable<GivingRewardData> GetPreviewRewards() => [reward.PreviewReward];
}
