using Brackwen.MachineFeature_Old;
using Brackwen.MachineFeatureV2.Upgradable;
using Brackwen.PackageFeature;
using Varrow;
using Varrow.Idle;

namespace Brackwen.MachineFeatureV2;

/// <summary>Tells everyone what a machine does.</summary>
public interface IMachineActionModule
{
    /// <summary>Tells that a package has just come out.</summary>
    void SendProduceAction(IPackage2 package);
    void SendProcessAction();
}

public sealed class MachineActionModule : IMachineActionModule, IMachineModule
{
    private readonly Listening _listening = new();
    private IMachineData_2025 _machineData = null!;
    private World _world = null!;
    private MachineUnlockAction _unlockAction = null!;
    private MachineUpgradeAction _upgradeAction = null!;
    private MachineEvolveAction _evolveAction = null!;
    private MachineMicroBoostedAction _microBoostedAction = null!;
    private MachineProduceAction _produceAction = null!;
    private MachineProcessAction _processAction = null!;
    private bool _acceptingNewMicroboostCallback;

    /// <summary>Machines without a kind are not reported.</summary>
    private bool ShouldSendAnalytics => _machineData.InfoModule.MachineType != MachineType.None;

    public void Initialize(IMachineData_2025 machine, World world)
    {
        (_machineData, _world) = (machine, world);
        _unlockAction = new(machine, world);
        _upgradeAction = new(machine, world);
        _evolveAction = new(machine, world);
        _microBoostedAction = new(machine, world);
        _produceAction = new(machine, world);
        _processAction = new(machine, world);
    }

    public void Setup()
    {
        IMachineUpgradeModule upgrade = _machineData.UpgradeModule;
        _listening.Begin(_machineData.UnlockModule.OnUnlocked, OnUnlocked);
        _listening.Begin(upgrade.OnUpgraded, OnUpgraded);
        _listening.Begin(upgrade.MachineEvolveObject.OnEvolved, OnEvolved);
        _listening.Begin(upgrade.CashIncomeLevelRangeBonusObject.OnNextRange, TellBoost);
    }

    public void Teardown() => _listening.End();

    /// <summary>What a machine reaches while it is set up or torn down is no news.</summary>
    public void SetAcceptingNewMicroboostCallback(bool value) => _acceptingNewMicroboostCallback = value;

    public void SendProduceAction(IPackage2 package)
    {
        UniversalActionManager.BroadcastUniversal(_produceAction);
        UniversalActionManager.BroadcastUniversal(ProducePackageAction.GetReusable(_world, package, 1));
    }

    public void SendProcessAction() => UniversalActionManager.BroadcastUniversal(_processAction);

    private void OnUnlocked(IMachineUnlockModule unlockModule)
    {
        if (!unlockModule.PreUnlocked && ShouldSendAnalytics) Analytics.OnMachineUnlocked(_machineData);
        UniversalActionManager.BroadcastUniversal(_unlockAction);
    }

    private void OnUpgraded(IMachineUpgradeModule upgradeModule, MachineUpgradableObject upgradable)
    {
        bool isIncome = upgradable == upgradeModule.CashIncomeUpgradable;
        if (isIncome) UniversalActionManager.BroadcastUniversal(_upgradeAction);
        if (ShouldSendAnalytics) Analytics.OnMachineUpgraded(_machineData, upgradable, isIncome);
    }

    private void OnEvolved()
    {
        TellBoost();
        UniversalActionManager.BroadcastUniversal(_evolveAction);
        if (ShouldSendAnalytics) Analytics.OnMachineEvolved(_machineData);
        SaveLoadStatics.RequestSave(SaveRequestSource.EvolveMachine);
    }

    private void TellBoost()
    {
        if (_acceptingNewMicroboostCallback) UniversalActionManager.BroadcastUniversal(_microBoostedAction);
    }
}
