using Engine;
using KZRA.Core.CallbackLists;
using Varrow.Idle;
using Village.Island;

/// <summary>A house of the village. The workshop must have built one like it first; each further one gives it experience.</summary>
public sealed class VillageBuilding : Upgradable
{
    /// <summary>The manager's level from which on it collects by itself.</summary>
    public int autoCollectRequireSupLevel = 1;

    public CallbackList<VillageBuilding> OnConstructedCountChanged { get; set; } = new();

    [DeclaredOnly]
    public Island? Island => null;

    public int AutoCollectRequireSupLevel => autoCollectRequireSupLevel;

    public VillageBuildingParameters? VillageParameters => parameters as VillageBuildingParameters;

    /// <summary>How many like it the workshop has built.</summary>
    [field: Saved("ConstructedCount")] public int ConstructedCount { get; private set; }

    /// <summary>What can still be spent for levels.</summary>
    [field: Saved("XP")] public double XP { get; private set; }

    [field: Saved("TotalXP")] public double TotalXP { get; private set; }

    public void ChangeConstructedCount(int change)
    {
        ConstructedCount += change;
        OnConstructedCountChanged.Invoke(this);
        InvokeOnChanged();
    }

    public void AddXP(double xp)
    {
        XP += xp;
        TotalXP += xp;
        InvokeOnChanged();
    }
}

/// <summary>What others do for a house.</summary>
public sealed class VillageBuildingParameters : UpgradableParameters
{
    public VillageBuildingParameters() => (ValueMult, SpeedMult) = (Bridge("ValueMult", 1), Bridge("SpeedMult", 1));

    public BridgeParameter ValueMult { get; }

    public BridgeParameter SpeedMult { get; }
}
