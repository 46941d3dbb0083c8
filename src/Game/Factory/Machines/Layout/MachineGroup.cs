using DynamicBonuses;
using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using Varrow;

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
    public static bool IsChain(this MachineGroupType type) => type >= MachineGroupType.Chain_1;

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

    /// <summary>True when any machine of the group is unlocked.</summary>
    IBool IsUnlocked { get; }

    /// <summary>The machines of the group that stand in the present factory.</summary>
    IReadOnlyList<IMachineData_2025> SlotMachines { get; }

    /// <summary>The group's machines of all factories; null where one has none of the kind.</summary>
    IReadOnlyList<IMachineData_2025?> Machines { get; }
    CallbackList<IMachineGroupData> OnSlotMachinesListChanged { get; set; }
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

public sealed class MachineGroupBonusesModuleConfig
{
    /// <summary>Raises the income of all its machines.</summary>
    public BonusEndpointsUsageConfig bonusEndpointsUsage_MachineIncome = new();
    public MachineGroupIncomeBonusConfig groupIncomeBonusConfig = new();

    public double GetGroupIncomeMultiplier_ByUnlockedMachineCount(int count)
    {
        List<double> mults = groupIncomeBonusConfig.incomeMultsByUnlockCount;
        return mults.Count == 0 ? 1 : mults[Math.Clamp(count - 1, 0, mults.Count - 1)];
    }

    public sealed class MachineGroupIncomeBonusConfig
    {
        /// <summary>The factor of the income with one machine, with two and so on.</summary>
        public List<double> incomeMultsByUnlockCount = [];

        /// <summary>Says how the bonus acts.</summary>
        public BonusEndpoint? bonusEndpoint_GroupIncome;
    }
}

/// <summary>The more of its machines there are, the more each of them earns.</summary>
public sealed class MachineGroupData : AssetContentSaveless, IMachineGroupData
{
    public string localDevID = "";

    /// <summary>What its machines do. All chains have the type of the first chain; <see cref="groupIndex"/> tells them apart.</summary>
    public MachineGroupType groupType;

    /// <summary>Among those of its type, in the order of their lines.</summary>
    [NotAuthored] public int groupIndex;
    [LocaleKey] public string displayName = "";
    [LocaleKey] public string description = "";
    public MachineGroupBonusesModuleConfig bonusesModuleConfig = new();

    private readonly MachineGroupParametersModule _parametersModule = new();
    private readonly BasicBool _isUnlocked = new();
    private readonly BonusEndpointsUsage _incomeBonuses = new();
    private readonly BasicNumber _groupIncomeMultiplier = new(1);
    private readonly Listening _toMachines = new();
    private IMachineData_2025[] _slotMachines = [];
    private BonusByNumber? _groupBonus;

    public CallbackList<IMachineGroupData> OnSlotMachinesListChanged { get; set; } = new();

    public string LocalDevID => localDevID;
    public int Index => groupIndex;
    public MachineGroupType GroupType => groupType.IsChain() ? groupType + groupIndex : groupType;
    public string DisplayName => string.Format(T._(displayName), groupIndex + 1);
    public string Description => T._(description);
    public IMachineGroupParametersModule ParametersModule => _parametersModule;
    public IBool IsUnlocked => _isUnlocked;
    public IReadOnlyList<IMachineData_2025> SlotMachines => _slotMachines;
    public IReadOnlyList<IMachineData_2025?> Machines { get; private set; } = [];

    public void SetAllMachines(IMachineData_2025?[] machines) => Machines = machines;

    public void SetSlotMachines(IMachineData_2025[]? machines)
    {
        _toMachines.End();
        foreach (IMachineData_2025 machine in _slotMachines)
        {
            machine.BonusesModule.BonusEndpointsUsage_Income.RemoveExtraContainer(_incomeBonuses.BonusCalculator);
            if (_groupBonus != null) machine.BonusesModule.BonusEndpoint_Income?.RemoveBonusEffect(_groupBonus);
            machine.AssociationModule.SetMachineGroup(null, -1);
            machine.InfoModule.SetIndexInGroup(-1);
        }
        _slotMachines = machines ?? [];
        for (int i = 0; i < _slotMachines.Length; i++)
        {
            IMachineData_2025 machine = _slotMachines[i];
            machine.AssociationModule.SetMachineGroup(this, i);
            machine.InfoModule.SetIndexInGroup(i);
            machine.BonusesModule.BonusEndpointsUsage_Income.AddExtraContainer(_incomeBonuses.BonusCalculator);
            if (_groupBonus != null) machine.BonusesModule.BonusEndpoint_Income?.AddBonusEffect(_groupBonus);
            _toMachines.Begin(machine.UnlockModule.IsUnlocked, RefreshUnlocked);
        }
        RefreshUnlocked();
        _parametersModule.SetMachines(_slotMachines);
        OnSlotMachinesListChanged.Invoke(this);
    }

    protected override void DoReset()
    {
        base.DoReset();
        _incomeBonuses.Cleanup();
        _incomeBonuses.Initialize(bonusesModuleConfig.bonusEndpointsUsage_MachineIncome.BonusEndpoints);
        _groupBonus?.Dispose();
        _groupBonus = bonusesModuleConfig.groupIncomeBonusConfig.bonusEndpoint_GroupIncome is { } endpoint
            ? new(endpoint, new SimpleBonusSource("MachineGroupIncome", this), _groupIncomeMultiplier)
            : null;
    }

    protected override void DoResume()
    {
        base.DoResume();
        _incomeBonuses.Setup();
    }

    protected override void DoPause()
    {
        base.DoPause();
        SetSlotMachines(null);
        _incomeBonuses.Teardown();
    }

    private void RefreshUnlocked()
    {
        int count = _slotMachines.Count(static machine => machine.UnlockModule.IsUnlocked.Value);
        _groupIncomeMultiplier.SetValue(bonusesModuleConfig.GetGroupIncomeMultiplier_ByUnlockedMachineCount(count));
        _isUnlocked.SetValue(count > 0);
    }
}

public sealed class MachineGroupParametersModule : IMachineGroupParametersModule
{
    private readonly BasicNumber _unlockLevel = new(), _processEarning = new(), _durationWholeLog = new(double.PositiveInfinity),
        _durationPerProduct = new(double.PositiveInfinity), _totalGainPerLog = new(), _averageGainPerLog = new();
    private readonly Listening _listening = new();
    private IMachineData_2025[] _machines = [];

    public INumber UnlockLevel => _unlockLevel;
    public INumber ProcessEarning => _processEarning;
    public INumber ProcessDurationWholeLog => _durationWholeLog;
    public INumber ProcessDurationPerProduct => _durationPerProduct;
    public INumber TotalGainPerLog => _totalGainPerLog;
    public INumber AverageGainPerLog => _averageGainPerLog;

    public void SetMachines(IMachineData_2025[] machines)
    {
        _listening.End();
        _machines = machines;
        foreach (IMachineData_2025 machine in machines)
        {
            IMachineParametersModule parameters = machine.ParametersModule;
            _listening.Begin(parameters.GainPerLog, Reckon);
            _listening.Begin(parameters.ProcessEarning, Reckon);
            _listening.Begin(parameters.ProcessDurationWholeLog, Reckon);
            _listening.Begin(parameters.ProcessDurationPerProduct, Reckon);
            _listening.Begin(machine.UnlockModule.IsUnlocked, Reckon);
        }
        Reckon();
    }

    /// <summary>Sums the machines up. They work side by side: what they make in a second adds up.</summary>
    private void Reckon()
    {
        (int unlocked, double gain, double earning, double logs, double products) = (0, 0, 0, 0, 0);
        foreach (IMachineData_2025 machine in _machines)
        {
            if (!machine.UnlockModule.IsUnlocked.Value) continue;
            IMachineParametersModule parameters = machine.ParametersModule;
            unlocked++;
            gain += parameters.GainPerLog.Value;
            earning += parameters.ProcessEarning.Value;
            logs += 1 / parameters.ProcessDurationWholeLog.Value;
            products += 1 / parameters.ProcessDurationPerProduct.Value;
        }
        _unlockLevel.SetValue(unlocked);
        _totalGainPerLog.SetValue(gain);
        _averageGainPerLog.SetValue(_machines.Length > 0 ? gain / _machines.Length : 0);
        _processEarning.SetValue(earning);
        _durationWholeLog.SetValue(1 / logs);
        _durationPerProduct.SetValue(1 / products);
    }
}
