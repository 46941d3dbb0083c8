using Engine;
using Varrow.Idle;
using Village.Island;

/// <summary>A house that earns village coins.</summary>
[DeclaredOnly]
public sealed class VillageBuilding : Upgradable
{
    /// <summary>The manager's level from which on it collects by itself.</summary>
    public int autoCollectRequireSupLevel = 1;

    public Island? Island => null;

    public int AutoCollectRequireSupLevel => autoCollectRequireSupLevel;

    public VillageBuildingParameters? VillageParameters => parameters as VillageBuildingParameters;
}

/// <summary>What others do for a house.</summary>
public sealed class VillageBuildingParameters : UpgradableParameters
{
    public VillageBuildingParameters() => (ValueMult, SpeedMult) = (Bridge("ValueMult", 1), Bridge("SpeedMult", 1));

    public BridgeParameter ValueMult { get; }

    public BridgeParameter SpeedMult { get; }
}
