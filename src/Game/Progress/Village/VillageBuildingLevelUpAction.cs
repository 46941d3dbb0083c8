using Varrow.Idle;

/// <summary>A house of the village keeps one record of it.</summary>
public sealed class VillageBuildingLevelUpAction(VillageBuilding building, World world) : IAction, IContextAction
{
    public IReadOnlyList<object> Context { get; } = [building, world];
}
