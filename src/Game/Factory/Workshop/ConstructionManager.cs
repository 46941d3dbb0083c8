using Brackwen.StorageFeature;
using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra;
using Varrow;
using Varrow.Idle;

/// <summary>
/// The workshop of a world. First its site is built, stage by stage; then customers order houses from plans, which grow part by
/// part. Its modules share its record in the save file.
/// </summary>
[BeginsAfter(typeof(Blueprint), typeof(ConstructionSiteStage), typeof(ConstructionSlotAC), typeof(Storage2), typeof(Supervisor))]
public sealed partial class ConstructionManager : AssetContent
{
    [Needed] public ConstructionSite site = null!;
    [Needed] public WorkshopParameters parameters = null!;
    [Needed] public BlueprintManager blueprints = null!;

    /// <summary>Where forklifts bring wood.</summary>
    [Needed] public Storage2 constructionStorage = null!;

    /// <summary>What there is room for until the workshop stands.</summary>
    public List<ResourceAmount> storageCapacity_ConstructionSite = [];

    public List<ConstructionResource> constructionResources = [];

    public ConstructionModule_OrderConfig orders = new();

    public SkipPrice skipPrice = new();

    /// <summary>Where houses are built. One that finds no slot is built unseen.</summary>
    public List<ConstructionSlotAC> slots = [];

    /// <summary>Seconds between two orders for wood.</summary>
    public float brackwenOrderInterval = 120;

    /// <summary>How much wood an order brings to a finished workshop.</summary>
    public double brackwenOrderAmount = 50;

    public ConstructionResourceExchanger? resourceExchanger;

    /// <summary>Seconds between two looks at the clock. Nothing is lost between them: everything knows when it was done.</summary>
    private const float ClockInterval = 0.25f;

    private Supervisor? _builder;

    /// <summary>A plan has changed, or its pieces have.</summary>
    public CallbackList OnAnyBlueprintChanged { get; set; } = new();

    /// <summary>Other features join to change new offers.</summary>
    public List<IConstructionOrdersInterceptor> OrdersInterceptors { get; } = [];

    public ConstructionModule_ConstructionSite SiteModule => field ??= new(this);

    public ConstructionModule_Resource ResourceModule => field ??= new(this);

    public ConstructionModule_Order OrderModule => field ??= new(this);

    public ConstructionModule_Constructions ConstructionsModule => field ??= new(this);

    public ConstructionModule_BrackwenRequesting BrackwenRequestingModule => field ??= new(this);

    /// <summary>Plans that the workshop can build from.</summary>
    public BlueprintManager Blueprints => blueprints;

    public WorkshopParameters Parameters => parameters;

    public ConstructionResourceExchanger? ResourceExchanger => resourceExchanger;

    public IStorage2 ConstructionStorage => constructionStorage;

    /// <summary>The managers of the workshop; null where the world has none for the task.</summary>
    public Supervisor? Supervisor_Forklift => World.SupervisorManager.VehicleSup_Construction;
    public Supervisor? Supervisor_Storage => Find(ConstructionEffect.Storage);
    public Supervisor? Supervisor_Build => Find(ConstructionEffect.Build);
    public Supervisor? Supervisor_Resource => Find(ConstructionEffect.Resource);
    public Supervisor? Supervisor_Value => Find(ConstructionEffect.Value);

    public double BuildSpeedMult => parameters.BuildingSpeedMult.Value;

    /// <summary>Multiplies what customers pay for houses.</summary>
    public double OrderValueMult => parameters.WorkshopOrderValueMult.Value;

    private IEnumerable<DynamicConstructionModule> Modules =>
        [SiteModule, ResourceModule, OrderModule, ConstructionsModule, BrackwenRequestingModule];

    /// <summary>Multiplies how much of a material is needed. Rare materials never get cheaper.</summary>
    public double GetResourceCostMult(ResourceType type) =>
        ResourceTypeUtils.GetRarity(type) == ConstructionResourceRarityType.Common ? parameters.ResourceCostMult.Value : 1;

    protected override void DoInitBind()
    {
        base.DoInitBind();
        site.Manager = this;
    }

    protected override void DoReset()
    {
        base.DoReset();
        foreach (DynamicConstructionModule module in Modules) module.Reset();
    }

    protected override void DoSave(PersistentData data)
    {
        foreach (DynamicConstructionModule module in Modules) module.Save(data);
    }

    protected override void DoLoad(PersistentData data)
    {
        foreach (DynamicConstructionModule module in Modules) module.Load(data);
    }

    protected override void DoResume()
    {
        base.DoResume();
        parameters.Activate(true);
        Listen(World.OnTimeTravelBoostReceived, OnWorldTimeTraveled);
        Listen(blueprints.OnBlueprintChanged, OnAnyBlueprintChanged.Invoke);
        _builder = Supervisor_Build;
        Listen(_builder?.GrowthModule.Levelable.LevelIndex, OnBuilderLevelChanged);
        foreach (DynamicConstructionModule module in Modules)
        {
            EndWith(module.Listening.End);
            module.Start();
        }
        Listen(Updater.Every(ClockInterval, realtime: true), CatchUp);
    }

    private void CatchUp()
    {
        site.CheckBuildDone();
        ConstructionsModule.CatchUp();
        // Only now it is known whether hasty customers have waited too long.
        OrderModule.Update();
    }

    private ConstructionSupervisor? Find(ConstructionEffect effect) =>
        World.SupervisorManager.ConstructionSupervisors.FirstOrDefault(supervisor => supervisor.ConstructionEffect == effect);

    private void OnWorldTimeTraveled(World world, double seconds)
    {
        if (world.Activated) site.CurrentStage?.TravelTime(seconds);
        foreach (Construction construction in ConstructionsModule.Constructions) construction.AddTimeTravel(seconds);
    }

    /// <summary>Looks what is done already now that the builder is faster.</summary>
    private void OnBuilderLevelChanged() => ConstructionsModule.CatchUp();
}

/// <summary>Part of a workshop, with keys of its own in the workshop's record.</summary>
public abstract class DynamicConstructionModule(ConstructionManager manager)
{
    public ConstructionManager Manager => manager;

    /// <summary>What begins in <see cref="Start"/> ends when the workshop pauses.</summary>
    internal Listening Listening { get; } = new();

    protected World World => manager.World;

    /// <summary>Puts everything back to what a new player finds, also before other data is loaded.</summary>
    internal virtual void Reset() { }

    internal virtual void Start() { }

    internal virtual void Save(PersistentData data) { }

    internal virtual void Load(PersistentData data) { }
}

/// <summary>Changes the offers that the workshop has just drawn, before anyone sees them.</summary>
public interface IConstructionOrdersInterceptor
{
    void InterceptNewOrders(ref List<ConstructionOrder> list);
}
