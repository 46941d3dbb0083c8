using Engine;
using GameFrameworkV1;

namespace Brackwen.MachineFeatureV2;

/// <summary>All machines of a world and the places where they stand.</summary>
public interface IMachineSystem
{
    /// <summary>Of every factory level.</summary>
    IReadOnlyList<IMachineData_2025> AllMachines { get; }
    IReadOnlyList<IMachineSlot> AllMachineSlots { get; }
    IReadOnlyList<IMachineSlotLine> AllMachineSlotLines { get; }
    IReadOnlyList<IMachineGroupData> AllMachineGroups { get; }
}

[DeclaredOnly]
public sealed class MachineSystem : AssetContentSaveless, IMachineSystem
{
    public IReadOnlyList<IMachineData_2025> AllMachines => [];

    public IReadOnlyList<IMachineSlot> AllMachineSlots => [];

    public IReadOnlyList<IMachineSlotLine> AllMachineSlotLines => [];

    public IReadOnlyList<IMachineGroupData> AllMachineGroups => [];
}
