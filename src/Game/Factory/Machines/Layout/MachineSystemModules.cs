using DynamicBonuses;
using GameFrameworkV1;
using Varrow.Idle;

namespace Brackwen.MachineFeatureV2;

/// <summary>What all machines of a world earn together.</summary>
public interface IMachineSystemParametersModule
{
    /// <summary>What a log earns on its way through an average chain.</summary>
    INumber TotalGainPerLog { get; }
    INumber TotalEarning { get; }
    INumber TotalEarningNoRV { get; }
    INumber TotalProcessEarning { get; }
    INumber TotalProcessEarningNoRV { get; }
}

/// <summary>Tells the world, too, from whose parameters the rest of the game reads it.</summary>
public sealed class MachineSystemParametersModule : IMachineSystemParametersModule
{
    private readonly BasicNumber _totalGainPerLog = new();
    private readonly List<(BridgeParameter Parameter, Func<FactoryParameters, AbstractEvaluator> Target)> _parameters = [];
    private readonly Listening _listening = new();
    private IMachineGroupData[] _chains = [];
    private IMachineGroupData? _peeling;

    public INumber TotalGainPerLog => _totalGainPerLog;
    public INumber TotalEarning { get; private set; } = null!;
    public INumber TotalEarningNoRV { get; private set; } = null!;
    public INumber TotalProcessEarning { get; private set; } = null!;
    public INumber TotalProcessEarningNoRV { get; private set; } = null!;

    public void Initialize(IMachineSystem machineSystem)
    {
        _chains = [.. machineSystem.GetMachineGroups_InChainArea()];
        _peeling = machineSystem.GetMachineGroups_InPeelingArea().FirstOrDefault();
        foreach (IMachineGroupData chain in _chains)
        {
            _listening.Begin(chain.ParametersModule.TotalGainPerLog, ReckonGain);
            _listening.Begin(chain.IsUnlocked, ReckonGain);
        }
        _listening.Begin(_peeling?.ParametersModule.AverageGainPerLog, ReckonGain);
        ReckonGain();
        TotalEarning = Sum(static parameters => parameters.Earning);
        TotalEarningNoRV = Sum(static parameters => parameters.EarningNoRV);
        TotalProcessEarning = Sum(static parameters => parameters.ProcessEarning);
        TotalProcessEarningNoRV = Sum(static parameters => parameters.ProcessEarningNoRV);

        Publish(TotalGainPerLog, "MachineSystem_GainPerLog", static world => world.GainPerLogBase);
        Publish(TotalEarning, "MachineSystem_Earning", static world => world.Earning);
        Publish(TotalEarningNoRV, "MachineSystem_EarningNoRV", static world => world.EarningNoRV);
        Publish(TotalProcessEarning, "MachineSystem_ProcessEarning", static world => world.ProcessEarning);
        Publish(TotalProcessEarningNoRV, "MachineSystem_ProcessEarningNoRV", static world => world.ProcessEarningNoRV);

        INumber Sum(Func<IMachineParametersModule, INumber> number) => _listening.Keep(
            new CombinedNumber(CombinedNumber.CombineMode.Sum, machineSystem.AllMachines.Select(machine => number(machine.ParametersModule))));

        void Publish(INumber number, string name, Func<FactoryParameters, AbstractEvaluator> target) =>
            _parameters.Add((_listening.Keep(new BridgeParameter(name, number)), target));
    }

    public void Cleanup()
    {
        _parameters.Clear();
        _listening.End();
    }

    public void ApplyParametersToWorld(FactoryParameters world)
    {
        foreach ((BridgeParameter parameter, Func<FactoryParameters, AbstractEvaluator> target) in _parameters) target(world).Add(parameter);
    }

    public void RemoveParametersFromWorld(FactoryParameters world)
    {
        foreach ((BridgeParameter parameter, Func<FactoryParameters, AbstractEvaluator> target) in _parameters) target(world).Remove(parameter);
    }

    /// <summary>A log is peeled, then goes through one of the chains that work.</summary>
    private void ReckonGain()
    {
        double chains = _chains.Where(static chain => chain.IsUnlocked.Value)
            .Select(static chain => chain.ParametersModule.TotalGainPerLog.Value).DefaultIfEmpty().Average();
        _totalGainPerLog.SetValue(chains + (_peeling?.ParametersModule.AverageGainPerLog.Value ?? 0));
    }
}

/// <summary>Bonuses that all machines get.</summary>
public sealed class MachineSystemBonusesModule
{
    public BonusEndpointsUsageConfig bonusEndpointsUsage_AllMachineIncome = new();

    /// <summary>Leaves out what videos add; so does the speed below.</summary>
    public BonusEndpointsUsageConfig bonusEndpointsUsage_AllMachineIncomeNoRV = new();
    public BonusEndpointsUsageConfig bonusEndpointsUsage_AllMachinesSpeed = new();
    public BonusEndpointsUsageConfig bonusEndpointsUsage_AllMachinesSpeedNoRV = new();
    public BonusEndpointsUsageConfig bonusEndpointsUsage_UpgradeCostReduceFactor = new();

    /// <summary>In the order of <see cref="UsagesOf"/>.</summary>
    private readonly BonusEndpointsUsage[] _usages = [new(), new(), new(), new(), new()];

    public void Initialize()
    {
        BonusEndpointsUsageConfig[] configs = [bonusEndpointsUsage_AllMachineIncome, bonusEndpointsUsage_AllMachineIncomeNoRV,
            bonusEndpointsUsage_AllMachinesSpeed, bonusEndpointsUsage_AllMachinesSpeedNoRV, bonusEndpointsUsage_UpgradeCostReduceFactor];
        for (int i = 0; i < configs.Length; i++)
        {
            _usages[i].Cleanup();
            _usages[i].Initialize(configs[i].BonusEndpoints);
        }
    }

    public void Setup(IReadOnlyList<IMachineData_2025> machines)
    {
        foreach (BonusEndpointsUsage usage in _usages) usage.Setup();
        foreach (IMachineData_2025 machine in machines)
        {
            BonusEndpointsUsage[] targets = UsagesOf(machine.BonusesModule);
            for (int i = 0; i < targets.Length; i++) targets[i].AddExtraContainer(_usages[i].BonusCalculator);
        }
    }

    public void Teardown(IReadOnlyList<IMachineData_2025> machines)
    {
        foreach (IMachineData_2025 machine in machines)
        {
            BonusEndpointsUsage[] targets = UsagesOf(machine.BonusesModule);
            for (int i = 0; i < targets.Length; i++) targets[i].RemoveExtraContainer(_usages[i].BonusCalculator);
        }
        foreach (BonusEndpointsUsage usage in _usages) usage.Teardown();
    }

    private static BonusEndpointsUsage[] UsagesOf(IMachineBonusesModule bonuses) => [bonuses.BonusEndpointsUsage_Income,
        bonuses.BonusEndpointsUsage_IncomeNoRV, bonuses.BonusEndpointsUsage_Speed, bonuses.BonusEndpointsUsage_SpeedNoRV,
        bonuses.BonusEndpointsUsage_UpgradeCostReduceFactor];
}
