using Varrow.Idle;

/// <summary>Something about a plan of the workshop, which keeps one record of each class.</summary>
public abstract class BlueprintAction(Blueprint blueprint, BlueprintManager manager, World world) : IAction, IContextAction
{
    public IReadOnlyList<object> Context { get; } = [blueprint, manager, world];
}

public sealed class BlueprintUnlockAction(Blueprint blueprint, BlueprintManager manager, World world)
    : BlueprintAction(blueprint, manager, world);

/// <summary>It was unlocked before and has gained a level.</summary>
public sealed class BlueprintEvolveAction(Blueprint blueprint, BlueprintManager manager, World world)
    : BlueprintAction(blueprint, manager, world);

/// <summary>A house of the village keeps one record of it.</summary>
public sealed class VillageBuildingLevelUpAction(VillageBuilding building, World world) : IAction, IContextAction
{
    public IReadOnlyList<object> Context { get; } = [building, world];
}
