using Varrow;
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

/// <summary>The player has what was in it.</summary>
public sealed class OpenChestAction(ChestType type, World? world) : IAction, IContextAction
{
    public ChestType Type => type;

    public IReadOnlyList<object> Context { get; } = ActionCommons.GetContext_World(world);
}

/// <summary>The player has taken a reward of a season pass. There is one record for each.</summary>
public sealed class ClaimNewpassRewardAction(NewpassType type, bool isPremium) : IAction
{
    public NewpassType Type => type;

    /// <summary>One of those that the player has to pay for.</summary>
    public bool IsPremium => isPremium;
}

/// <summary>The player has paid with money.</summary>
public sealed class IAPPurchasedAction(Inventory.Product product) : IAction
{
    public Inventory.Product Product => product;
}
