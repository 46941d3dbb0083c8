using Engine;
using OstrelExtra.Composition;
using Varrow.Idle;

/// <summary>What a mission pays.</summary>
public abstract class Mission2Rewards : Mission2Part
{
    /// <summary>Gets the rewards if the one who claims names no world. Left out, that is the mission's own.</summary>
    public WorldSelector? worldSelector;

    public RewardContextConfig contextConfig = new();

    public abstract IReadOnlyList<IComposedReward> Rewards { get; }

    public IComposedReward? FirstReward => Rewards.FirstOrDefault();

    /// <param name="onRewardsGiven">Comes once for each reward.</param>
    public void GiveRewards(World? world, Action<World, IComposedReward, GivenRewardData>? onRewardsGiven = null)
    {
        World receiver = world ?? worldSelector?.GetWorld() ?? World;
        using RewardContextual.RewardContextScope named = new("mission");
        using NewPassXPContextual.AllScope? counted = contextConfig.useNewpassXPContext ? new("mission", Mission.AnalyticsID) : null;
        foreach (IComposedReward reward in Rewards)
        {
            reward.GiveReward(receiver, null, out GivenRewardData given);
            onRewardsGiven?.Invoke(receiver, reward, given);
        }
    }

    public sealed class RewardContextConfig
    {
        /// <summary>What the player gains also counts for the season pass.</summary>
        public bool useNewpassXPContext;
    }
}

public sealed class Mission2RewardsDefault : Mission2Rewards
{
    public List<RewardCSO> rewards = [];

    public override IReadOnlyList<IComposedReward> Rewards => rewards;
}

/// <summary>Pays one thing or another.</summary>
public sealed class Mission2RewardsSwitch : Mission2Rewards
{
    public List<RewardCSO> rewards_0 = [], rewards_1 = [];

    /// <summary>While it is met, the second list counts.</summary>
    [Needed] public ConditionGroupCSO switchCondition = null!;

    public override IReadOnlyList<IComposedReward> Rewards => switchCondition.Value ? rewards_1 : rewards_0;

    public ConditionGroupCSO SwitchCondition => switchCondition;

    public IComposedReward? FirstReward_0 => rewards_0.FirstOrDefault();

    public IComposedReward? FirstReward_1 => rewards_1.FirstOrDefault();
}
