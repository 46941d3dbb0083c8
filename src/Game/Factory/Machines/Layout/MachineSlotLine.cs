using Brackwen.StorageFeature;
using Engine;
using GameFrameworkV1;

namespace Brackwen.MachineFeatureV2;

public enum MachineSlotLineType
{
    None = 0,
    Bundle = 1,
    Peeling_1 = 10,
    Peeling_2 = 11,
    Chain_1 = 20,
    Chain_2 = 21,
    Chain_3 = 22,
}

public static class MachineSlotLineTypeExtensions
{
    public static bool IsPeeling(this MachineSlotLineType type) => type is MachineSlotLineType.Peeling_1 or MachineSlotLineType.Peeling_2;

    public static bool IsChain(this MachineSlotLineType type) =>
        type is MachineSlotLineType.Chain_1 or MachineSlotLineType.Chain_2 or MachineSlotLineType.Chain_3;
}

/// <summary>Places for machines in a row, with storages before, between and behind them.</summary>
public interface IMachineSlotLine
{
    MachineSlotLineType LineType { get; }
    IReadOnlyList<IMachineSlot> MachineSlots { get; }

    /// <summary>Where raw goods are brought.</summary>
    IStorage2Pointer? InputStoragePointer { get; }

    /// <summary>Where finished goods wait.</summary>
    IStorage2Pointer? OutputStoragePointer { get; }
    IBool HasAnyMachineUnlocked { get; }
}

public static class MachineSlotLineExtensions
{
    public static IEnumerable<IMachineData_2025> GetUnlockedMachines(this IMachineSlotLine line) =>
        line.MachineSlots.Select(slot => slot.AssociationModule.Machine).OfType<IMachineData_2025>()
            .Where(machine => machine.UnlockModule.IsUnlocked.Value);

    /// <summary>The one whose products leave the line.</summary>
    public static IMachineData_2025? GetOutputMachine(this IMachineSlotLine line) => line.GetUnlockedMachines().LastOrDefault();
}

[DeclaredOnly]
public sealed class MachineSlotLine : AssetContentSaveless, IMachineSlotLine
{
    public MachineSlotLineType LineType => default;

    public IReadOnlyList<IMachineSlot> MachineSlots => [];

    public IStorage2Pointer? InputStoragePointer => null;

    public IStorage2Pointer? OutputStoragePointer => null;

    public IBool HasAnyMachineUnlocked => ConstantBool.False;
}
