using Varrow.Idle;

/// <summary>Something about a plan of the workshop, which keeps one record of each class.</summary>
public abstract class BlueprintAction(Blueprint blueprint, BlueprintManager manager, World world) : IAction, IContextAction
{
    public IReadOnlyList<object> Context { get; } = [blueprint, manager, world];
}

public sealed class BlueprintUnlockAction(Blueprint blueprint, BlueprintManager manager, World world)
    : BlueprintAction(blueprint, manager, world);

/// <summary>A plan that was unlocked before has gained a level.</summary>
public sealed class BlueprintEvolveAction(Blueprint blueprint, BlueprintManager manager, World world)
    : BlueprintAction(blueprint, manager, world);

/// <summary>The rewards are given.</summary>
public sealed class ClaimWorkshopOrderAction(ConstructionOrder order, World? world) : OrderAction<ConstructionOrder>(order, world);
