using Varrow.Idle;

/// <summary>What was in a chest.</summary>
public sealed class ChestRewardSet(IReadOnlyList<ChestReward> rewards)
{
    public readonly IReadOnlyList<ChestReward> rewards = rewards;

    /// <summary>Gives the rewards that the player does not have yet. If one fails, the others are still given.</summary>
    public void GiveRewards(World? world, string analyticsChestName)
    {
        using RewardContextual.RewardContextScope context = new($"open_chest@{analyticsChestName}");
        RewardCommons.GiveEach(rewards.Where(static reward => !reward.IsGiven), reward => reward.GiveReward(world));
    }

    public string ToAnalyticsString() => string.Join(", ", rewards.Select(static reward => reward.ToAnalyticsString()));
}

/// <summary>Something in a chest. The player gets it once.</summary>
public sealed class ChestReward(RewardValue reward)
{
    public RewardValue reward = reward;

    /// <summary>For lists and reports.</summary>
    public GivingRewardData givingData;

    public GivenRewardData? givenData;

    public bool IsGiven { get; private set; }

    public void GiveReward(World? world)
    {
        if (IsGiven)
        {
            Logger.Error<ChestReward>($"Reward already given. {reward.GetDebugString()} {givenData?.GetDebugFullString()}");
            return;
        }
        IsGiven = true;
        reward.SetSource(givingData.Source);
        reward.GiveReward(world, out givenData);
    }

    public override string ToString() => ToAnalyticsString();

    public string ToAnalyticsString() => givingData.Type == RewardType.None ? reward.GetDebugString() : givingData.GetDebugFullString();
}
