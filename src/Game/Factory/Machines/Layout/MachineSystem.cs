/*
 * Finds the lines, slots and machines of its world, derives groups, sequences and the mapping from
 * them, and puts the machines on their slots while it runs. DoInitBind fills the lists, each from
 * those before it, and then numbers what they hold. Setup starts ranking, parameters, bonuses and
 * sequences before it places machines, and Teardown empties the slots before it takes these down.
 * The two alternate: Setup on resume and after a prestige, Teardown when a prestige happens and on
 * pause.
 */
using Brackwen.MachineFeature_Old;
using Engine;
using GameFrameworkV1;

namespace Brackwen.MachineFeatureV2;

/// <summary>All machines of a world and the places where they stand.</summary>
public interface IMachineSystem
{
    /// <summary>All machines, also those that only come with a later factory level.</summary>
    IReadOnlyList<IMachineData_2025> AllMachines { get; }
    IReadOnlyList<IMachineSlot> AllMachineSlots { get; }
    IReadOnlyList<IMachineSlotLine> AllMachineSlotLines { get; }
    IReadOnlyList<IMachineGroupData> AllMachineGroups { get; }
    IMachineSystemParametersModule ParametersModule { get; }
    MachineSlotSequencesManager SlotSequencesManager { get; }
}

/// <summary>Puts the machines of the present factory level to their places, and begins anew with the next one.</summary>
/// <remarks>Machines name their places, and places stand in lines; so it finds all by itself.</remarks>
[BeginsAfter(typeof(MachineDataCSO), typeof(MachineSlot), typeof(MachineSlotLine), typeof(MachineGroupData))]
public sealed class MachineSystem : AssetContentSaveless, IMachineSystem
{
    /// <summary>In the order of their places.</summary>
    [NotAuthored] public List<MachineDataCSO> allMachines = [];
    [NotAuthored] public List<MachineGroupConfig> machineGroupConfigs = [];
    [NotAuthored] public List<MachineSlotLine> machineSlotLines = [];

    /// <summary>Along each line, a machine opens the place behind it.</summary>
    [NotAuthored] public List<MachineSlotSequenceConfig> slotUnlockSequenceConfigs = [];

    /// <summary>The income level of the machine before it, as players count it, that opens a place.</summary>
    public int levelThatOpensNext = 25;

    /// <summary>How one goes from sheet to sheet: through all lines.</summary>
    [NotAuthored] public List<MachineSlotSequenceConfig> slotNavigationSequenceConfigs = [];

    /// <summary>The places of the machines on each factory level; the last entry holds for all later ones.</summary>
    [NotAuthored] public List<MachineToSlotMappingGroup> machineToSlotDistributionConfig = [];
    public MachineSharedConfig machineSharedConfig = new();
    public MachineSystemBonusesModule bonusesModule = new();

    private readonly MachineSystemParametersModule _parametersModule = new();
    /// <summary>
    /// Slots in the order of the lines, and within each line in its own order. The sorting of
    /// machines and the navigation sequence rest on it.
    /// </summary>
    private MachineSlot[] _allMachineSlots = [];
    private MachineIncomeRankingTeller? _machineIncomeRankingTeller;

    public IReadOnlyList<IMachineData_2025> AllMachines => allMachines;
    public IReadOnlyList<IMachineSlot> AllMachineSlots => _allMachineSlots;
    public IReadOnlyList<IMachineSlotLine> AllMachineSlotLines => machineSlotLines;
    /// <summary>
    /// Builds a new list at each call, so keep the result rather than ask for it in a loop.
    /// </summary>
    public IReadOnlyList<IMachineGroupData> AllMachineGroups => [.. machineGroupConfigs.Select(static config => config.machineGroup)];
    public IMachineSystemParametersModule ParametersModule => _parametersModule;
    public MachineSlotSequencesManager SlotSequencesManager { get; } = new();

    /// <summary>
    /// With three entries, index 5 gives the last one and -1 the first. The list must not be empty:
    /// Math.Clamp throws when its upper bound, then -1, lies below 0.
    /// </summary>
    public List<MachineToSlotMapping> GetMappingsAtPrestige(int prestigeIndex) =>
        machineToSlotDistributionConfig[Math.Clamp(prestigeIndex, 0, machineToSlotDistributionConfig.Count - 1)].mappings;

    protected override void DoInitBind()
    {
        base.DoInitBind();
        machineSlotLines = [.. this.FindMachineLines()];
        _allMachineSlots = [.. machineSlotLines.SelectMany(static line => line.machineSlots)];
        // Machines at the same place follow each other by the prestige they need, lowest first,
        // and Setup relies on that. A machine whose place is in no line has index -1 and comes
        // before the others.
        allMachines = [.. this.FindBeside<MachineDataCSO>()
            .OrderBy(machine => Array.IndexOf(_allMachineSlots, machine.place)).ThenBy(static machine => machine.unlockModuleConfig.minPrestigeIndexRequired)];
        // Lines that share a group are joined into one config, with their slots one line after the
        // other.
        machineGroupConfigs = [.. machineSlotLines.GroupBy(static line => line.group)
            .Select(static lines =>
                new MachineGroupConfig { machineGroup = lines.Key, targetSlots = [.. lines.SelectMany(static line => line.machineSlots)] })];
        // Each config holds the line's own list, not a copy, so a change to one shows in the
        // other.
        slotUnlockSequenceConfigs = machineSlotLines.ConvertAll(static line => new MachineSlotSequenceConfig { slots = line.machineSlots });
        slotNavigationSequenceConfigs = [new() { slots = [.. _allMachineSlots] }];
        // A single entry serves every prestige, since Setup itself leaves out the machines that
        // come later.
        machineToSlotDistributionConfig =
            [new() { mappings = allMachines.ConvertAll(static machine => new MachineToSlotMapping { machine = machine, slot = machine.place }) }];
        // Has to come last, as it reads the groups, lines and machines found above.
        Number();
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        _parametersModule.Initialize(this);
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
        Listen(World.OnPrestiged, Teardown);
        Listen(World.OnAfterPrestige, Setup);
    }

    protected override void DoPause()
    {
        base.DoPause();
        Teardown();
    }

    protected override void DoShutdown()
    {
        base.DoShutdown();
        _parametersModule.Cleanup();
    }

    /// <summary>Chains, lines and machines are known by numbers of their kind, which go on where their enumerations end.</summary>
    private void Number()
    {
        // Counts from 0 within each group type, in the order of the lines.
        foreach (var kind in machineGroupConfigs.GroupBy(static config => config.machineGroup.groupType))
            foreach ((int index, MachineGroupConfig config) in kind.Index()) config.machineGroup.groupIndex = index;
        // A line that peels is typed by its position among the lines of its group, so position 1
        // gives Peeling_2. A chain is typed by its group's Index, so keep this after the numbering
        // of the groups.
        foreach (var lines in machineSlotLines.GroupBy(static line => line.group))
            foreach ((int index, MachineSlotLine line) in lines.Index()) line.lineType = MachineSlotLineTypeExtensions.TypeIn(lines.Key, index);
        // Enum.GetValues sorts by value, so this is the highest one declared. If that were 40, the
        // first main machine without a type would get 41 and the next 42. The numbers thus depend
        // on the order of allMachines.
        MachineType last = Enum.GetValues<MachineType>()[^1];
        foreach (MachineInfoModuleConfig info in allMachines.Select(static machine => machine.infoModuleConfig))
            if (info.machineType == MachineType.None && info.filterType.IsMainMachine()) info.machineType = ++last;
    }

    private void Setup()
    {
        // Listens to the slots before they are filled, so each placement below makes it load its
        // machines again.
        _machineIncomeRankingTeller = new(this);
        _parametersModule.ApplyParametersToWorld(World.Parameters);
        bonusesModule.Setup(allMachines);
        // The conditions are made while the slots are still empty; they follow each machine as it
        // arrives.
        SlotSequencesManager.Setup(
            slotUnlockSequenceConfigs.Select(static sequence => sequence.slots), slotNavigationSequenceConfigs.Select(static sequence => sequence.slots),
            levelThatOpensNext);
        // A machine is placed if it is unlocked already or the world has reached its prestige.
        // Later mappings replace earlier ones on the same slot: with locked machines that need 0
        // and 2, prestige 1 shows the first and prestige 2 the second.
        foreach (MachineToSlotMapping mapping in GetMappingsAtPrestige(World.PrestigeIndex))
            if (mapping.machine.UnlockModule is var rule && (rule.IsUnlocked.Value || World.PrestigeIndex >= rule.MinPrestigeIndexRequired))
                mapping.slot.SetMachine(mapping.machine);
        foreach (MachineGroupConfig config in machineGroupConfigs)
        {
            // Reads the slots, so it must follow the placing. Empty slots are left out here.
            config.machineGroup.SetSlotMachines([.. config.targetSlots.Select(static slot => slot.Machine).OfType<IMachineData_2025>()]);
            // One entry for each slot, in order. An empty slot is represented by the first machine
            // that names it, which is the one with the lowest prestige, or by null if there is
            // none.
            config.machineGroup.SetAllMachines([.. config.targetSlots.Select(slot => slot.Machine ?? allMachines.Find(machine => machine.place == slot))]);
        }
    }

    private void Teardown()
    {
        foreach (MachineGroupConfig config in machineGroupConfigs) config.machineGroup.SetSlotMachines(null);
        // Each machine gives back the storages, supervisors and bonuses of its slot here, while
        // the sequences and bonuses are still set up.
        foreach (MachineSlot slot in _allMachineSlots) slot.SetMachine(null);
        SlotSequencesManager.Teardown();
        bonusesModule.Teardown(allMachines);
        _parametersModule.RemoveParametersFromWorld(World.Parameters);
        // The ranking still hears the slots being emptied, and only then stops. The next Setup
        // makes a new one.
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

    /// <summary>
    /// Several mappings may name the same slot; their order in the list then decides which machine
    /// stays.
    /// </summary>
    public sealed class MachineToSlotMapping
    {
        [Needed] public MachineDataCSO machine = null!;
        [Needed] public MachineSlot slot = null!;
    }
}
