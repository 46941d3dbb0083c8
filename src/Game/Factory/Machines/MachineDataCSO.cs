using Engine;
using GameFrameworkV1;
using SupervisorV2;
using Varrow;

namespace Brackwen.MachineFeatureV2;

/// <summary>A machine: each of its modules is one side of it.</summary>
public interface IMachineData_2025
{
    IMachineUpgradeModule UpgradeModule { get; }
    IMachineUnlockModule UnlockModule { get; }
    IMachineInfoModule InfoModule { get; }
    IMachineDisplayModule DisplayModule { get; }
    IMachineAssociationModule AssociationModule { get; }
    IMachineParametersModule ParametersModule { get; }
    IMachineBonusesModule BonusesModule { get; }
    IMachineProductionModule ProductionModule { get; }
    IMachineActionModule ActionModule { get; }
    IMachineValueTriggerModule ValueTriggerModule { get; }
    MachineOverrideModule OverrideModule { get; }
    IMachineQueryModule QueryModule { get; }
}

/// <summary>What all machines of a world share.</summary>
public sealed class MachineSharedConfig
{
    /// <summary>What they pay out.</summary>
    [Needed] public AssetResource_CurrencyAbstract outputCurrency = null!;
    public MachineDisplayUISharedConfig machineDisplayUIConfig = new();
}

public sealed class MachineDataCSO : AssetContent, IMachineData_2025
{
    /// <summary>The content's own id, if empty.</summary>
    public string id = "";

    /// <summary>Where it stands. Of several machines of one place, each factory has the latest that it has reached.</summary>
    [Needed] public MachineSlot place = null!;
    public MachineInfoModuleConfig infoModuleConfig = new();
    public MachineDisplayModuleConfig displayModuleConfig = new();
    public MachineParametersModuleConfig parametersModuleConfig = new();
    public MachineBonusesModuleConfig bonusesModuleConfig = new();
    public MachineAssociationModuleConfig associationModuleConfig = new();
    public MachineUnlockModuleConfig unlockModuleConfig = new();
    public MachineProductionModuleConfig productionModuleConfig = new();
    public MachineOverrideModuleConfig overrideModuleConfig = new();
    public MachineSaveDataMigrationModuleConfig saveDataMigrationModuleConfig = new();
    [Needed] public MachineUpgradeModule upgradeModule = null!;
    [Needed] public MachineValueTriggerModule valueTriggerModule = null!;

    private readonly MachineActionModule actionModule = new();
    private readonly MachineDisplayModule displayModule = new();
    private readonly MachineParametersModule parametersModule = new();
    private readonly MachineBonusesModule bonusesModule = new();
    private readonly MachineAssociationModule associationModule = new();
    private readonly MachineUnlockModule unlockModule = new();
    private readonly MachineProductionModule productionModule = new();
    private readonly MachineSaveDataMigrationModule saveDataMigrationModule = new();
    private readonly MachineQueryModule queryModule;
    private MachineInfoModule? _infoModule;

    public MachineDataCSO() => queryModule = new(this);

    public IMachineUpgradeModule UpgradeModule => upgradeModule;
    public IMachineUnlockModule UnlockModule => unlockModule;
    public IMachineInfoModule InfoModule => _infoModule ??= new(infoModuleConfig, id.Length > 0 ? id : GlobalContentId);
    public IMachineDisplayModule DisplayModule => displayModule;
    public IMachineAssociationModule AssociationModule => associationModule;
    public IMachineParametersModule ParametersModule => parametersModule;
    public IMachineBonusesModule BonusesModule => bonusesModule;
    public IMachineProductionModule ProductionModule => productionModule;
    public IMachineActionModule ActionModule => actionModule;
    public IMachineValueTriggerModule ValueTriggerModule => valueTriggerModule;
    public MachineOverrideModule OverrideModule { get; } = new();
    public IMachineQueryModule QueryModule => queryModule;

    /// <summary>Whoever says that this is their machine comes with it, and better machines ask for them.</summary>
    protected override void DoInitBind()
    {
        base.DoInitBind();
        Supervisor? manager = associationModuleConfig.supervisor_Production ??= this.FindBeside<SupervisorBehavior_MachineEffect>()
            .FirstOrDefault(work => work.machine == this || work.others.Contains(this))?.supervisor;
        foreach (var constraint in upgradeModule.upgradableConfig_ProcessDuration.EvolveConfigs.SelectMany(static evolve => evolve.supervisorRequirements))
            constraint.supervisor ??= manager;
    }

    /// <summary>Each module may use those before it.</summary>
    protected override void DoReset()
    {
        base.DoReset();
        Cleanup();
        MachineSystem system = World!.ContentReferencing!.MachineSystem!;
        OverrideModule.Initialize(overrideModuleConfig, this);
        associationModule.Initialize(associationModuleConfig, World, unlockModule);
        actionModule.Initialize(this, World);
        unlockModule.Initialize(OverrideModule.GetOverrideConfig(unlockModuleConfig), Context, GameServices, World);
        upgradeModule.Initialize(World, InfoModule.DevName, Context, bonusesModule, OverrideModule);
        bonusesModule.Initialize(bonusesModuleConfig);
        parametersModule.Initialize(OverrideModule.GetOverrideConfig(parametersModuleConfig), this, World.Parameters!, bonusesModule);
        productionModule.Initialize(
            OverrideModule.GetOverrideConfig(productionModuleConfig), this, World.Statistics, system.machineSharedConfig.outputCurrency);
        saveDataMigrationModule.Initialize(upgradeModule, unlockModule, productionModule, saveDataMigrationModuleConfig);
        valueTriggerModule.Initialize(this);
        displayModule.Initialize(
            this, OverrideModule.GetOverrideConfig(displayModuleConfig), system.machineSharedConfig.machineDisplayUIConfig, system.SlotSequencesManager);
    }

    /// <summary>Machines that come with the factory unlock now, so whoever hears of that comes first.</summary>
    protected override void DoResume()
    {
        base.DoResume();
        associationModule.Setup();
        actionModule.Setup();
        unlockModule.Setup();
        upgradeModule.Setup();
        bonusesModule.Setup();
        parametersModule.Setup();
        productionModule.Setup();
        valueTriggerModule.Setup();
        displayModule.Setup();
        actionModule.SetAcceptingNewMicroboostCallback(true);
        Listen(World!.OnBeforePrestige, ClearBeforePrestige);
        Listen(World.OnPrestiged, Prestige);
    }

    protected override void DoPause()
    {
        base.DoPause();
        actionModule.SetAcceptingNewMicroboostCallback(false);
        displayModule.Teardown();
        valueTriggerModule.Teardown();
        productionModule.Teardown();
        parametersModule.Teardown();
        bonusesModule.Teardown();
        upgradeModule.Teardown();
        unlockModule.Teardown();
        actionModule.Teardown();
        associationModule.Teardown();
    }

    protected override void DoShutdown()
    {
        base.DoShutdown();
        Cleanup();
    }

    protected override void DoSave(PersistentData data)
    {
        base.DoSave(data);
        data.Store(unlockModule);
        data.Store(upgradeModule);
        data.Store(productionModule);
    }

    protected override void DoLoad(PersistentData data)
    {
        base.DoLoad(data);
        if (data.Get(AssetContentSaveLoadHandler.MigratedContentTypeKey, "") is { Length: > 0 } oldType
            && saveDataMigrationModule.TryLoadOldSave(oldType, data)) return;
        data.Load(unlockModule);
        data.Load(upgradeModule);
        data.Load(productionModule);
    }

    private void Cleanup()
    {
        displayModule.Cleanup();
        parametersModule.Cleanup();
        upgradeModule.Cleanup();
        bonusesModule.Cleanup();
        unlockModule.Cleanup();
        associationModule.Cleanup();
    }

    private void ClearBeforePrestige()
    {
        unlockModule.ResetUnlock();
        upgradeModule.ClearBeforePrestige();
        productionModule.ClearBeforePrestige();
    }

    private void Prestige()
    {
        if (unlockModule.PreUnlocked) unlockModule.Unlock();
        upgradeModule.Prestige();
    }
}
