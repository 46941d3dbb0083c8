using Brackwen.MachineFeatureV2;
using Brackwen.OrderFeature;
using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;
using Varrow.Idle;

/// <summary>What the factory makes to sell: how much there is of it, what it is worth, and how fast more comes.</summary>
public sealed class ProductMetricsView : View<World>
{
    private IStorage2[] _storages = [];
    private IMachineGroupData[] _chains = [];
    private ProductMetric[] _all = [];

    /// <summary>
    /// The products that are made for sale now, and those that lie in stock or did since the player looks: between two machines they come and go all
    /// the time. All products while none is made for sale.
    /// </summary>
    public IReadOnlyList<ProductMetric> Products { get; private set; } = [];

    public int InStockCount => _all.Sum(static product => product.InStockCount);
    public double ApproxValue => _all.Sum(static product => product.ApproxValue);

    /// <summary>From 0 to 1: how full the storages are from which it is sold.</summary>
    public float CapacityUsage { get; private set; }

    protected override void Follow(World data)
    {
        _storages = [.. data.GetSellingStorageSet()?.Storages ?? []];
        _chains = [.. data.ContentReferencing.MachineSystem.GetMachineGroups_InChainArea()];
        _all = [.. _chains.SelectMany(static chain => chain.SlotMachines).Select(static machine => machine.ProductionModule.ProductionPackageMapping)
            .OfType<PackageMapping>().Distinct().Select(static product => new ProductMetric(product))];
        CountProduction(data);
        CountStock(data);
        foreach (IStorage2 storage in _storages) Listen(storage.OnPackagesChanged, () => CountStock(Data!));
        foreach (IMachineGroupData chain in _chains) Listen(chain.ParametersModule.UnlockLevel, () => CountProduction(Data!));
    }

    private void CountProduction(World world)
    {
        IMachineSystem machines = world.ContentReferencing.MachineSystem;
        foreach (ProductMetric metric in _all)
        {
            metric.HasSellOutput = machines.HasProduction(metric.Product);
            metric.ProductionRatePerMin = 60 * machines.GetMainMachines_Unlocked()
                .Where(machine => machine.ProductionModule.ProductionPackageMapping == metric.Product)
                .Sum(static machine => machine.ProductionModule.ProductionStat.RealProduction);
        }
        ChooseVisible();
    }

    private void CountStock(World world)
    {
        foreach (ProductMetric metric in _all) (metric.InStockCount, metric.ApproxValue) = (0, 0);
        double pay = world.OrderManager.GetValueMultStatisticsAvg();
        foreach (IPackage2 package in _storages.SelectMany(static storage => storage.Packages).SelectMany(static package => package.UnpackIfPossible()))
        {
            if (Array.Find(_all, metric => metric.Product.IsPackageOfThisMapping(package)) is not { } metric) continue;
            metric.InStockCount++;
            metric.WasInStock = true;
            metric.ApproxValue += package.Value * pay;
        }
        double room = _storages.Sum(static storage => storage.MaxVolume);
        CapacityUsage = room > 0 ? (float)Math.Clamp(_storages.Sum(static storage => storage.FilledVolume) / room, 0, 1) : 1;
        ChooseVisible();
    }

    private void ChooseVisible()
    {
        bool sellsNothing = !Array.Exists(_all, static metric => metric.HasSellOutput);
        ProductMetric[] visible = [.. _all.Where(metric => metric.HasSellOutput || metric.WasInStock || sellsNothing)];
        bool isNew = !visible.SequenceEqual(Products);
        Products = visible;
        foreach (ProductMetric metric in _all) metric.Tell();
        if (isNew) TriggerChanged_List();
        TriggerChanged_Dynamic();
    }
}

/// <summary>One of the products.</summary>
public sealed class ProductMetric(PackageMapping product)
{
    public CallbackList OnChanged { get; set; } = new();

    public PackageMapping Product => product;

    /// <summary>The product is sold as it is now, instead of being made into something else.</summary>
    public bool HasSellOutput { get; internal set; }
    public int InStockCount { get; internal set; }
    internal bool WasInStock { get; set; }

    /// <summary>In coins, if orders pay as they do on the average.</summary>
    public double ApproxValue { get; internal set; }
    public double ProductionRatePerMin { get; internal set; }

    internal void Tell() => OnChanged.Invoke();
}

public sealed class ProductMetricView : View<ProductMetric>
{
    public PackageMapping? Product => Data?.Product;
    public string Title => Data?.Product.DisplayName ?? "";
    public int InStockCount => Data?.InStockCount ?? 0;
    public double ApproxValue => Data?.ApproxValue ?? 0;
    public double ProductionRatePerMin => Data?.ProductionRatePerMin ?? 0;

    protected override void Follow(ProductMetric data) => Listen(data.OnChanged, TriggerChanged_Dynamic);
}
