using Engine;
using Varrow.Idle;
using Village.Island;

/// <summary>A house that earns village coins.</summary>
[DeclaredOnly]
public sealed class VillageBuilding : Upgradable
{
    public Island? Island => null;
}
