using Engine;
using SupervisorV2;

public enum SupervisorType
{
    Production = 0,
    Sales = 1,
    Storage = 2,
    Vehicle = 3,
    Legendary = 4,
    Construction = 5,
    Village = 6,
}

public enum SupervisorScope
{
    Factory = 0,

    /// <summary>The manager works for the workshop.</summary>
    Construction = 1,
}

public enum CardRarity
{
    Rare = 0,
    Epic = 1,
    Legend = 2,
}

/// <summary>What a manager of the workshop makes better.</summary>
[Flags]
public enum ConstructionEffect
{
    Storage = 1,
    Build = 2,
    Resource = 4,
    Value = 8,
}

/// <summary>Looks after a storage, and orders for it.</summary>
public sealed class StorageSupervisor : Supervisor
{
    [Needed] public SupervisorBehavior_StorageEffect storageEffect = null!;

    public SupervisorBehavior_StorageEffect StorageEffect => storageEffect;
}

/// <summary>Looks after forklifts or trucks.</summary>
public sealed class VehicleSupervisor : Supervisor
{
    [field: Authored] public SupervisorBehavior_VehicleEffect? VehicleEffect { get; } = null;
}

/// <summary>Looks after a house of the village.</summary>
public sealed class VillageSupervisor : Supervisor
{
    [Needed] public SupervisorBehavior_VillageBuildingEffect villageBuildingEffect = null!;

    public SupervisorBehavior_VillageBuildingEffect VillageBuildingEffect => villageBuildingEffect;
}

/// <summary>Works in the workshop.</summary>
public sealed class ConstructionSupervisor : Supervisor
{
    public ConstructionEffect constructionEffect;

    public ConstructionEffect ConstructionEffect => constructionEffect;
}

public sealed class LegendarySupervisor : Supervisor
{
    /// <summary>No legendary chest holds the cards.</summary>
    public bool excludeFromLegendChest;

    public LegendaryType legendaryType;

    public enum LegendaryType
    {
        Forest = 0,
        Machine = 1,
        Sale = 2,
        Material = 3,
        Village = 4,
        OfflineIncome = 5,
        WSOrderRep = 6,
        DiamondCollect = 7,
        NightTrader = 8,
        Xmas = 9,

        // Guests who come to the yard for a while.
        Guest_1 = 10,
        Guest_2 = 11,
        Guest_3 = 12,
        Guest_4 = 13,
        Xmas_ItemCollect = 14,
        Guest_5 = 15,
        Guest_6 = 16,
        Guest_7 = 17,
        MachineGroup_01_Debarker = 20,
        MachineGroup_02_Canting = 25,
        MachineGroup_03_Resawing = 30,
        MachineGroup_04_Sanding = 35,
    }

    public bool ExcludeFromLegendChest => excludeFromLegendChest;

    public LegendaryType LegendType => legendaryType;
}
