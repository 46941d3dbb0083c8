using GameFrameworkV1;
using KZRA.Core.MVC;
using KZRA.Supports.MVCxSpawner;
using SupervisorV2;
using Varrow;
using Varrow.Idle;

/// <summary>
/// A manager: someone whom the player wins by cards, and who makes one part of the business better. Each side of it is a module
/// of its own.
/// </summary>
public class Supervisor : AssetContent, IDataWithPresenter, IAssetContentWithLifecycleDependency, IRewardTarget
{
    public string id = "";

    /// <summary>Among the managers of its world; the lowest comes first.</summary>
    public float order;
    public SupervisorGrowthModuleConfig growthModuleConfig = new();
    public SupervisorBehaviorModuleConfig behaviorModuleConfig = new();
    public SupervisorDisplayModuleConfig displayModuleConfig = new();
    public SupervisorMetaModuleConfig metaModuleConfig = new();
    public SupervisorDispatchModuleConfig dispatchModuleConfig = new();
    public SupervisorRejectionModuleConfig rejectionModuleConfig = new();

    private SupervisorDynamicModule[]? _modules;
    private SupervisorDisplayModuleConfig? _overridingDisplay;

    public string ID => id;

    // The modules are there from the moment when the manager or one of its behaviours wakes up. What is asked before begins with Instant.

    public SupervisorGrowthModule GrowthModule { get; private set; } = null!;

    public SupervisorBehaviorModule BehaviorModule { get; private set; } = null!;

    public SupervisorDisplayModule DisplayModule { get; private set; } = null!;

    public SupervisorMetaModule MetaModule { get; private set; } = null!;

    public SupervisorDispatchModule DispatchModule { get; private set; } = null!;

    public SupervisorNotificationModule NotificationModule { get; private set; } = null!;

    public SupervisorRejectionModule RejectionModule { get; private set; } = null!;

    public bool IsHired => GrowthModule.Unlockable.IsUnlocked.Value;

    public SupervisorDisplayModuleConfig DefaultDisplayModuleConfig => displayModuleConfig;

    /// <summary>Takes effect only before the modules are made.</summary>
    public void SetOverride_DisplayModuleConfig(SupervisorDisplayModuleConfig? overrideConfig) => _overridingDisplay = overrideConfig;

    public void TryInitializeModules() => GetDynamicModules();

    public IReadOnlyList<ISupervisorModule> GetDynamicModules() => _modules ?? MakeModules();

    /// <summary>The kind of manager. Can be asked before there are modules.</summary>
    public SupervisorType InstantGetSupervisorType() => metaModuleConfig.supervisorType;

    /// <inheritdoc cref="InstantGetSupervisorType"/>
    public SupervisorScope InstantGetSupervisorScope() => metaModuleConfig.supervisorScope;

    public IPresenter? GetPresenter() => DisplayModule.Presenter;

    string? IRewardTarget.DisplayName => DisplayModule.DisplayName;

    void IRewardTarget.Give(World? world, in GivingRewardData giving, GivenRewardData given) =>
        RewardCommons.GiveSupervisorCard(world, this, giving.Type, giving.Amount, given);

    /// <summary>What the behaviours read of an old save file must stay, so they load before it.</summary>
    IEnumerable<IAssetContent> IAssetContentWithLifecycleDependency.GetDependencies() => behaviorModuleConfig.behaviors;

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        TryInitializeModules();
    }

    protected override void DoResume()
    {
        base.DoResume();
        foreach (SupervisorDynamicModule module in _modules!) module.Start();
    }

    protected override void DoPause()
    {
        base.DoPause();
        foreach (SupervisorDynamicModule module in _modules!) module.Stop();
    }

    protected override void DoRedataReset()
    {
        base.DoRedataReset();
        foreach (SupervisorDynamicModule module in _modules!) module.Reset();
    }

    protected override void DoShutdown()
    {
        base.DoShutdown();
        foreach (SupervisorDynamicModule module in _modules!) module.Terminate();
        _modules = null;
    }

    protected override void DoSave(PersistentData data)
    {
        foreach (SupervisorDynamicModule module in _modules!)
            if (module.NeedSave) module.SavePersistentData(data);
    }

    protected override void DoLoad(PersistentData data)
    {
        foreach (SupervisorDynamicModule module in _modules!)
            if (module.NeedSave) module.LoadPersistentData(data);
    }

    private SupervisorDynamicModule[] MakeModules()
    {
        GrowthModule = new(this, growthModuleConfig);
        BehaviorModule = new(this, behaviorModuleConfig);
        DisplayModule = new(this, _overridingDisplay ?? displayModuleConfig);
        MetaModule = new(this, metaModuleConfig);
        DispatchModule = new(this, dispatchModuleConfig);
        NotificationModule = new(this);
        RejectionModule = new(this, rejectionModuleConfig);
        // In this order they hear of changes: the levels are right before anybody reports them.
        _modules = [GrowthModule, BehaviorModule, DisplayModule, MetaModule, DispatchModule, NotificationModule];
        foreach (SupervisorDynamicModule module in _modules) module.Initialize();
        return _modules;
    }
}
