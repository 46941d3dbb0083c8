using Brackwen.ForestWorkerFeature;
using Varrow;
using Varrow.Idle;

/// <summary>The people who work in the forest of a world, for a list.</summary>
public sealed class WorkerListData : ISubViewListData
{
    public WorkerListData(World world)
    {
        World = world;
        OutdoorManager? yard = world.OutdoorManager;
        WorkerGroups = [.. new ForestWorker2Group?[] { yard?.ChopperGroupData, yard?.PlanterGroupData }.OfType<ForestWorker2Group>()];
        WorkerViewDatas = [.. WorkerGroups.Select(static group => new WorkerViewData(group))];
    }

    public World World { get; }

    public IReadOnlyList<ForestWorker2Group> WorkerGroups { get; }

    public IReadOnlyList<WorkerViewData> WorkerViewDatas { get; }

    public WorkerViewData? ChopperViewData => WorkerViewDatas.FirstOrDefault(static row => row.WorkerGroupData is ForestWorker2Group_Chopper);

    public WorkerViewData? PlanterViewData => WorkerViewDatas.FirstOrDefault(static row => row.WorkerGroupData is ForestWorker2Group_Planter);

    public WorkerListData ViewListDataReference => this;

    public Type ElementType => typeof(WorkerViewData);

    public int Count => WorkerViewDatas.Count;

    public object Get(int i) => WorkerViewDatas[i];
}

public sealed class WorkerViewData(ForestWorker2Group group)
{
    public ForestWorker2Group WorkerGroupData => group;

    public bool Navigable => true;

    public object? Identifier { get; set; }

    public CommonUpgradable MainUpgrade => group.MainUpgrade;

    public CommonUpgradable HireCountUpgrade => group.HireCountUpgrade;

    public IParameter IncomeParameter => group.IncomeParameter;

    public IParameter ProductivityParameter => group.ProductivityParameter;

    /// <summary>The last level that no condition holds back.</summary>
    public int HireLimit
    {
        get
        {
            int level = HireCountUpgrade.CurrentLevel;
            while (level < HireCountUpgrade.MaxLevel && HireCountUpgrade.UpgradeConstraint.Meets(level + 1)) level++;
            return level;
        }
    }

    public bool IsMaxHired => HireCountUpgrade.CurrentLevel >= HireCountUpgrade.MaxLevel;

    public bool HasHireCountUpgrade => HireCountUpgrade.MaxLevel > HireCountUpgrade.StartLevel;
}

public sealed class WorkerListView : LifeCycleView<WorkerListData>
{
    protected override void OnEnabled()
    {
        if (World.Shown is { } world) Setup(new(world));
    }

    protected override void OnDisabled() => TearDown();
}

/// <summary>A group of workers: how many there are, what they earn, and the buttons for more of both.</summary>
public sealed class WorkerView : LifeCycleView<WorkerViewData>
{
    /// <summary>How many of those who can be hired in this factory are, such as "3 / 4".</summary>
    public string People => Data is { } row ? $"{row.WorkerGroupData.HiredCount} / {row.HireLimit}" : "";

    /// <summary>What the player earns by one tree.</summary>
    public double Pay => Data?.WorkerGroupData.TreePay ?? 0;

    /// <summary>What a blow takes from a tree.</summary>
    public double Strength => Data?.MainUpgrade.FinalValue ?? 0;

    protected override void DoOnSetup()
    {
        Listen(Data!.MainUpgrade.OnChanged, OnUpgradeChanged);
        Listen(Data.HireCountUpgrade.OnChanged, OnUpgradeChanged);
        Listen(Data.HireCountUpgrade.OnUpgraded, OnHired);
    }

    private void OnUpgradeChanged() => TriggerChanged(FlagUpgrade);

    private void OnHired(Upgradable upgradable)
    {
        if (Data!.WorkerGroupData is ForestWorker2Group_Chopper) Analytics.OnChopperHired((int)upgradable.FinalValue);
        else if (Data.WorkerGroupData is ForestWorker2Group_Planter) Analytics.OnPlanterHired((int)upgradable.FinalValue);
    }
}
