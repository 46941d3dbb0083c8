using Varrow.Idle;

/// <summary>What a live event pays, and what became of it.</summary>
public sealed class EventRewardsResult
{
    public World? eventWorld;

    /// <summary>The world that gets the rewards.</summary>
    public World? world;

    public IReadOnlyList<MilestoneConfig> milesReached = [];
    public List<RewardValue> rewards_Old = [];
    public Dictionary<RewardValue, GivenRewardData> givenRewards_Old = [];

    /// <summary>First those of the milestones, then those of the place.</summary>
    public List<IComposedReward> rewards_Composed = [];

    public Dictionary<IComposedReward, GivenRewardData> givenRewards_Composed = [];

    public WorldGameEvent? Event => eventWorld?.GameEvent;

    public IEnumerable<GivenRewardData> IterateGivenRewards() => givenRewards_Old.Values.Concat(givenRewards_Composed.Values);
}
