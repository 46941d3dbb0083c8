using Brackwen.StorageFeature;
using Brackwen.TransportFeature;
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
    public static bool IsPeeling(this MachineSlotLineType type) => type is >= MachineSlotLineType.Peeling_1 and < MachineSlotLineType.Chain_1;

    public static bool IsChain(this MachineSlotLineType type) => type >= MachineSlotLineType.Chain_1;

    /// <param name="index">Among the lines of the group.</param>
    public static MachineSlotLineType TypeIn(MachineGroupData group, int index) => group.GroupType switch
    {
        MachineGroupType.Bundle => MachineSlotLineType.Bundle,
        MachineGroupType.Peeling => MachineSlotLineType.Peeling_1 + index,
        var type when type.IsChain() => MachineSlotLineType.Chain_1 + group.Index,
        _ => MachineSlotLineType.None,
    };
}

/// <summary>Places for machines in a row, with storages before, between and behind them.</summary>
public interface IMachineSlotLine
{
    MachineSlotLineType LineType { get; }
    IReadOnlyList<IMachineSlot> MachineSlots { get; }

    /// <summary>Where raw goods are brought to.</summary>
    IStorage2Pointer? InputStoragePointer { get; }

    /// <summary>Where finished goods wait.</summary>
    IStorage2Pointer? OutputStoragePointer { get; }
    IBool HasAnyMachineUnlocked { get; }
}

public static class MachineSlotLineExtensions
{
    /// <summary>The machine lines of the content's world, in their order.</summary>
    public static IEnumerable<MachineSlotLine> FindMachineLines(this AssetContent content) =>
        content.FindBeside<MachineSlotLine>().OrderBy(static line => line.order);

    public static IEnumerable<IMachineData_2025> GetUnlockedMachines(this IMachineSlotLine line) =>
        line.MachineSlots.Select(slot => slot.AssociationModule.Machine).OfType<IMachineData_2025>()
            .Where(machine => machine.UnlockModule.IsUnlocked.Value);

    /// <summary>The one whose products leave the line.</summary>
    public static IMachineData_2025? GetOutputMachine(this IMachineSlotLine line) => line.GetUnlockedMachines().LastOrDefault();
}

public sealed class MachineSlotLine : AssetContentSaveless, IMachineSlotLine
{
    /// <summary>Among the lines of its world; the lowest comes first.</summary>
    public float order;

    /// <summary>Chains have one of their own, those that peel share one.</summary>
    [Needed] public MachineGroupData group = null!;

    /// <summary>The places of the line, in the order in which goods pass them.</summary>
    public List<MachineSlot> machineSlots = [];

    /// <summary>A storage before each place and one behind the last.</summary>
    public List<Storage2> storages = [];
    public Storage2Pointer? inputPointer;
    public Storage2Pointer? outputPointer;

    /// <summary>To the storage behind each machine, for those who sell what lies there.</summary>
    public List<Storage2Pointer> goodsPointers = [];

    /// <summary>The fleets that bring what the first machine takes, that fetch what the last one makes, and that sell what lies behind any.</summary>
    public List<Transport2OperationConfig> filledBy = [], emptiedBy = [], soldBy = [];

    /// <summary>How it is seen on the ground of its world.</summary>
    public MachineSlotLineDisplay3DConfig display3DConfig = new();

    /// <summary>Follows from its group and its order.</summary>
    [NotAuthored] public MachineSlotLineType lineType;

    private readonly BasicBool _hasAnyMachineUnlocked = new();
    private readonly Listening _toMachines = new();

    public MachineSlotLineType LineType => lineType;
    public IReadOnlyList<IMachineSlot> MachineSlots => machineSlots;
    public IStorage2Pointer? InputStoragePointer => inputPointer;
    public IStorage2Pointer? OutputStoragePointer => outputPointer;
    public IBool HasAnyMachineUnlocked => _hasAnyMachineUnlocked;

    protected override void DoResume()
    {
        base.DoResume();
        bool hasStorages = storages.Count > machineSlots.Count;
        if (!hasStorages) Logger.Error<MachineSlotLine>("{0} needs {1} storages, but has {2}", Name, machineSlots.Count + 1, storages.Count);
        for (int i = 0; i < machineSlots.Count; i++)
        {
            Listen(machineSlots[i].OnMachineChanged, FollowMachines);
            machineSlots[i].SetIndexInLine(i);
            if (hasStorages) machineSlots[i].SetStorages(storages[i], storages[i + 1]);
        }
        FollowMachines();
        EndWith(_toMachines.End);
    }

    protected override void DoPause()
    {
        base.DoPause();
        inputPointer?.SetStorage(null);
        outputPointer?.SetStorage(null);
    }

    private void FollowMachines()
    {
        _toMachines.End();
        foreach (MachineSlot slot in machineSlots) _toMachines.Begin(slot.Machine?.UnlockModule.IsUnlocked, Refresh);
        Refresh();
    }

    /// <summary>Goods come to the first machine that works, and leave behind the last one.</summary>
    private void Refresh()
    {
        MachineSlot? first = machineSlots.Find(IsAtWork), last = machineSlots.FindLast(IsAtWork);
        _hasAnyMachineUnlocked.SetValue(first != null);
        // The first chain has its goods before its first machine.
        if (lineType == MachineSlotLineType.Chain_1) first = machineSlots.FirstOrDefault();
        inputPointer?.SetStorage(first?.InputStorage);
        outputPointer?.SetStorage(last?.OutputStorage);
    }

    private static bool IsAtWork(MachineSlot slot) => slot.Machine?.UnlockModule.IsUnlocked.Value ?? false;
}
