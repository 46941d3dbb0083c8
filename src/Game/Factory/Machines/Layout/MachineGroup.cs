using GameFrameworkV1;

namespace Brackwen.MachineFeatureV2;

public enum MachineGroupType
{
    None = 0,
    Bundle = 1,
    Peeling = 10,
    Canting = 11,
    Resaw = 12,
    Sanding = 13,
    Chain_1 = 20,
    Chain_2 = 21,
    Chain_3 = 22,
}

public static class MachineGroupTypeExtensions
{
    public static bool IsChain(this MachineGroupType type) =>
        type is MachineGroupType.Chain_1 or MachineGroupType.Chain_2 or MachineGroupType.Chain_3;

    public static bool IsPeeling(this MachineGroupType type) => type == MachineGroupType.Peeling;
}

/// <summary>Machines that work together: those that peel, or one chain.</summary>
public interface IMachineGroupData
{
    string LocalDevID { get; }
    int Index { get; }
    MachineGroupType GroupType { get; }
    string DisplayName { get; }
    string Description { get; }
    IMachineGroupParametersModule ParametersModule { get; }

    /// <summary>Any of its machines is unlocked.</summary>
    IBool IsUnlocked { get; }

    /// <summary>Those that stand there in this factory.</summary>
    IReadOnlyList<IMachineData_2025> SlotMachines { get; }

    /// <summary>Those of all factories; null where there is none of a kind.</summary>
    IReadOnlyList<IMachineData_2025?> Machines { get; }
    event Action<IMachineGroupData> OnSlotMachinesListChanged;
    void SetSlotMachines(IMachineData_2025[]? machines);
    void SetAllMachines(IMachineData_2025?[] machines);
}

/// <summary>The live numbers of all machines of a group together.</summary>
public interface IMachineGroupParametersModule
{
    /// <summary>How many machines are unlocked.</summary>
    INumber UnlockLevel { get; }
    INumber ProcessEarning { get; }
    INumber ProcessDurationWholeLog { get; }
    INumber ProcessDurationPerProduct { get; }
    INumber TotalGainPerLog { get; }
    INumber AverageGainPerLog { get; }
}
