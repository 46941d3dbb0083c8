using DynamicBonuses;

namespace Brackwen.MachineFeatureV2;

public sealed class MachineBonusesModuleConfig
{
    /// <summary>Raises the income of this machine alone.</summary>
    public BonusEndpoint? bonusEndpoint_MachineIncome;
    public BonusEndpointsUsageConfig bonusEndpointUsage_MachineIncome = new();

    /// <summary>Leaves out what videos add; so does the speed below.</summary>
    public BonusEndpointsUsageConfig bonusEndpointUsage_MachineIncomeNoRV = new();
    public BonusEndpointsUsageConfig bonusEndpointUsage_Speed = new();
    public BonusEndpointsUsageConfig bonusEndpointUsage_SpeedNoRV = new();
    public BonusEndpointsUsageConfig bonusEndpointUsage_UpgradeCostReduceFactor = new();
}

/// <summary>What makes a machine better. Its place, its group and the whole factory add theirs.</summary>
public interface IMachineBonusesModule
{
    BonusEndpoint? BonusEndpoint_Income { get; }
    BonusEndpointsUsage BonusEndpointsUsage_Income { get; }
    BonusEndpointsUsage BonusEndpointsUsage_IncomeNoRV { get; }
    BonusEndpointsUsage BonusEndpointsUsage_Speed { get; }
    BonusEndpointsUsage BonusEndpointsUsage_SpeedNoRV { get; }
    BonusEndpointsUsage BonusEndpointsUsage_UpgradeCostReduceFactor { get; }
}

public sealed class MachineBonusesModule : IMachineBonusesModule, IMachineModule
{
    private readonly BonusEndpointsUsage[] _usages;

    public MachineBonusesModule() => _usages = [BonusEndpointsUsage_Income, BonusEndpointsUsage_IncomeNoRV, BonusEndpointsUsage_Speed,
        BonusEndpointsUsage_SpeedNoRV, BonusEndpointsUsage_UpgradeCostReduceFactor];

    public BonusEndpoint? BonusEndpoint_Income { get; private set; }
    public BonusEndpointsUsage BonusEndpointsUsage_Income { get; } = new();
    public BonusEndpointsUsage BonusEndpointsUsage_IncomeNoRV { get; } = new();
    public BonusEndpointsUsage BonusEndpointsUsage_Speed { get; } = new();
    public BonusEndpointsUsage BonusEndpointsUsage_SpeedNoRV { get; } = new();
    public BonusEndpointsUsage BonusEndpointsUsage_UpgradeCostReduceFactor { get; } = new();

    public void Initialize(MachineBonusesModuleConfig config)
    {
        BonusEndpoint_Income = config.bonusEndpoint_MachineIncome;
        BonusEndpointsUsage_Income.Initialize([.. config.bonusEndpointUsage_MachineIncome.BonusEndpoints, BonusEndpoint_Income]);
        BonusEndpointsUsage_IncomeNoRV.Initialize([.. config.bonusEndpointUsage_MachineIncomeNoRV.BonusEndpoints, BonusEndpoint_Income]);
        BonusEndpointsUsage_Speed.Initialize(config.bonusEndpointUsage_Speed.BonusEndpoints);
        BonusEndpointsUsage_SpeedNoRV.Initialize(config.bonusEndpointUsage_SpeedNoRV.BonusEndpoints);
        BonusEndpointsUsage_UpgradeCostReduceFactor.Initialize(config.bonusEndpointUsage_UpgradeCostReduceFactor.BonusEndpoints);
    }

    public void Setup()
    {
        foreach (BonusEndpointsUsage usage in _usages) usage.Setup();
    }

    public void Teardown()
    {
        foreach (BonusEndpointsUsage usage in _usages) usage.Teardown();
    }

    public void Cleanup()
    {
        foreach (BonusEndpointsUsage usage in _usages) usage.Cleanup();
    }
}
