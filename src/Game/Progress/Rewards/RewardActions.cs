using Varrow.Idle;

/// <summary>A reward that the player gets. There is one record for each.</summary>
public abstract class RewardAction(World? world, GivenRewardData? givenReward) : IContextAction, IValueAction, IRewardAction
{
    public World? World => world;

    public IReadOnlyList<object> Context { get; } = ActionCommons.GetContext_World(world);

    public GivenRewardData? GivenReward => givenReward;

    public double ActionValue => givenReward?.givingData.Amount ?? 0;

    public RewardType RewardType => givenReward?.givingData.Type ?? RewardType.None;
}

/// <summary>Asks who can give it. The first who does says so.</summary>
public sealed class RewardGivingAction(World? world, GivenRewardData? givenReward) : RewardAction(world, givenReward)
{
    public bool HasProcessed { get; set; }
}

public sealed class RewardGivenAction(World? world, GivenRewardData? givenReward) : RewardAction(world, givenReward);
