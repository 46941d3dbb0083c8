using Brackwen.ForestFeature;
using Brackwen.ForestWorkerFeature;
using Brackwen.PackageFeature;
using Brackwen.StatisticsFeature;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using Varrow;
using Varrow.Idle;

/// <summary>The forest of a factory, for those who know no more of it: it makes logs, and conditions can count who works there.</summary>
public sealed class OutdoorManager : AssetContentSaveless, IProducer, IValueTrigger
{
    private enum Category
    {
        Workers = 0,
        Choppers = 1,
        Planters = 2,
    }

    public Forest2Group? forestGroupData;
    public ForestWorker2Group_Chopper? chopperGroupData;
    public ForestWorker2Group_Planter? planterGroupData;
    public PackageMapping? logMapping;
    public OutdoorParameters? parameters;

    private static readonly string[] Categories = Enum.GetNames<Category>();

    public CallbackList<IProducer> OnProductionChanged { get; set; } = new();

    public event Action<int, double>? ValueChanged;

    public Forest2Group? ForestGroupData => forestGroupData;

    public ForestWorker2Group_Chopper? ChopperGroupData => chopperGroupData;

    public ForestWorker2Group_Planter? PlanterGroupData => planterGroupData;

    public PackageMapping? LogMapping => logMapping;

    public OutdoorParameters? Parameters => parameters;

    public double OutputCountMultiplier => 1;

    public double SelfProduction => 1;

    public double SelfValueMult => 1;

    public PackageMapping? ProductionPackageMapping => logMapping;

    public ProductionStat ProductionStat => field ??= new(this);

    public string DisplayName => T._("Forest/Forest");

    public IReadOnlyList<string> CategoryNames => Categories;

    public double GetValue(int category)
    {
        int choppers = chopperGroupData?.HiredCount ?? 0, planters = planterGroupData?.HiredCount ?? 0;
        return (Category)category switch
        {
            Category.Workers => choppers + planters,
            Category.Choppers => choppers,
            Category.Planters => planters,
            _ => 0,
        };
    }

    public string GetDescription(int category, double value) => $"{this.GetCategoryName(category)}: {value}";

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        parameters?.Prefix("Outdoor", propertyOnly: false);
        Listen(chopperGroupData?.OnHireCountChanged, () => Tell(Category.Choppers));
        Listen(planterGroupData?.OnHireCountChanged, () => Tell(Category.Planters));
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        parameters?.Activate(true);
    }

    protected override void DoAfterRedata()
    {
        base.DoAfterRedata();
        OnProductionChanged.Invoke(this);
    }

    private void Tell(Category category)
    {
        ValueChanged?.Invoke((int)Category.Workers, GetValue((int)Category.Workers));
        ValueChanged?.Invoke((int)category, GetValue((int)category));
    }
}
