using Brackwen.MachineFeature_Old;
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
    IMachineSystemParametersModule ParametersModule { get; }
    MachineSlotSequencesManager SlotSequencesManager { get; }
}

/// <summary>Puts the machines of the present factory level to their places, and begins anew with the next one.</summary>
public sealed class MachineSystem : AssetContentSaveless, IMachineSystem, IAssetContentWithLifecycleDependency
{
    private static readonly Dictionary<MachineGroupType, MachineType[]> TypesOfGroups = new()
    {
        [MachineGroupType.Peeling] = [MachineType.Debarking_1, MachineType.Debarking_2],
        [MachineGroupType.Chain_1] = [MachineType.Canting_1, MachineType.Resawing_1, MachineType.Sanding_1],
        [MachineGroupType.Chain_2] = [MachineType.Canting_2, MachineType.Resawing_2, MachineType.Sanding_2],
        [MachineGroupType.Chain_3] = [MachineType.Canting_3, MachineType.Resawing_3, MachineType.Sanding_3],
    };

    public List<MachineDataCSO> allMachines = [];
    public List<MachineGroupConfig> machineGroupConfigs = [];
    public List<MachineSlotLine> machineSlotLines = [];

    /// <summary>Each machine opens the place behind it.</summary>
    public List<MachineSlotSequenceConfig> slotUnlockSequenceConfigs = [];

    /// <summary>The income level of the machine before it, as players count it, that opens a place.</summary>
    public int levelThatOpensNext = 25;

    /// <summary>How one goes from sheet to sheet.</summary>
    public List<MachineSlotSequenceConfig> slotNavigationSequenceConfigs = [];

    /// <summary>By the factory level; the last one holds for all later ones.</summary>
    public List<MachineToSlotMappingGroup> machineToSlotDistributionConfig = [];
    public MachineSharedConfig machineSharedConfig = new();
    public MachineSystemBonusesModule bonusesModule = new();

    private readonly MachineSystemParametersModule parametersModule = new();
    private MachineSlot[]? _allMachineSlots;
    private MachineIncomeRankingTeller? _machineIncomeRankingTeller;

    public IReadOnlyList<IMachineData_2025> AllMachines => allMachines;
    public IReadOnlyList<IMachineSlot> AllMachineSlots => Slots;
    public IReadOnlyList<IMachineSlotLine> AllMachineSlotLines => machineSlotLines;
    public IReadOnlyList<IMachineGroupData> AllMachineGroups => [.. machineGroupConfigs.Select(static config => config.machineGroup)];
    public IMachineSystemParametersModule ParametersModule => parametersModule;
    public MachineSlotSequencesManager SlotSequencesManager { get; } = new();

    private MachineSlot[] Slots => _allMachineSlots ??= [.. machineSlotLines.SelectMany(static line => line.machineSlots)];

    IEnumerable<IAssetContent> IAssetContentWithLifecycleDependency.GetDependencies() =>
        [.. allMachines, .. Slots, .. machineSlotLines, .. machineGroupConfigs.Select(static config => config.machineGroup)];

    public List<MachineToSlotMapping> GetMappingsAtPrestige(int prestigeIndex) =>
        machineToSlotDistributionConfig[Math.Clamp(prestigeIndex, 0, machineToSlotDistributionConfig.Count - 1)].mappings;

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        parametersModule.Initialize(this);
    }

    protected override void DoReset()
    {
        base.DoReset();
        bonusesModule.Initialize();
    }

    protected override void DoResume()
    {
        base.DoResume();
        Setup();
        World!.OnPrestiged += Teardown;
        World.OnAfterPrestige += Setup;
    }

    protected override void DoPause()
    {
        base.DoPause();
        World!.OnAfterPrestige -= Setup;
        World.OnPrestiged -= Teardown;
        Teardown();
    }

    protected override void DoShutdown()
    {
        base.DoShutdown();
        parametersModule.Cleanup();
    }

    private void Setup()
    {
        _machineIncomeRankingTeller = new(this);
        parametersModule.ApplyParametersToWorld(World!.Parameters!);
        bonusesModule.Setup(allMachines);
        SlotSequencesManager.Setup(
            slotUnlockSequenceConfigs.Select(static sequence => sequence.slots), slotNavigationSequenceConfigs.Select(static sequence => sequence.slots),
            levelThatOpensNext);
        foreach (MachineToSlotMapping mapping in GetMappingsAtPrestige(World.PrestigeIndex))
            if (mapping.machine.UnlockModule is var rule && (rule.IsUnlocked.Value || World.PrestigeIndex >= rule.MinPrestigeIndexRequired))
                mapping.slot.SetMachine(mapping.machine);
        foreach (MachineGroupConfig config in machineGroupConfigs)
        {
            config.machineGroup.SetSlotMachines([.. config.targetSlots.Select(static slot => slot.Machine).OfType<IMachineData_2025>()]);
            if (TypesOfGroups.TryGetValue(config.machineGroup.GroupType, out MachineType[]? types))
                config.machineGroup.SetAllMachines([.. types.Select(type => allMachines.Find(machine => machine.InfoModule.MachineType == type))]);
        }
    }

    private void Teardown()
    {
        foreach (MachineGroupConfig config in machineGroupConfigs) config.machineGroup.SetSlotMachines(null);
        foreach (MachineSlot slot in Slots) slot.SetMachine(null);
        SlotSequencesManager.Teardown();
        bonusesModule.Teardown(allMachines);
        parametersModule.RemoveParametersFromWorld(World!.Parameters!);
        _machineIncomeRankingTeller?.Dispose();
    }

    public sealed class MachineGroupConfig
    {
        [Needed] public MachineGroupData machineGroup = null!;
        public List<MachineSlot> targetSlots = [];
    }

    public sealed class MachineSlotSequenceConfig
    {
        public List<MachineSlot> slots = [];
    }

    public sealed class MachineToSlotMappingGroup
    {
        public List<MachineToSlotMapping> mappings = [];
    }

    public sealed class MachineToSlotMapping
    {
        [Needed] public MachineDataCSO machine = null!;
        [Needed] public MachineSlot slot = null!;
    }
}
