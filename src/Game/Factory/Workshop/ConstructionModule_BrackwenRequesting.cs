using Brackwen.OrderFeature;
using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
using Brackwen.TransportFeature;
using Varrow;

/// <summary>
/// Asks the factory for wood: by an order like those of customers. Forklifts bring it into the storage of the workshop, where
/// each package becomes wood to build with.
/// </summary>
public sealed class ConstructionModule_BrackwenRequesting(ConstructionManager manager) : DynamicConstructionModule(manager)
{
    /// <summary>Seconds until it does so by itself.</summary>
    public double TimeToBrackwenOrder { get; set; }

    private bool HasOrder => World.OrderManager.ListModule.AllOrders.Any(static order => order.IsForConstruction);

    public void ResetTimeToBrackwenOrder() => TimeToBrackwenOrder = Manager.brackwenOrderInterval;

    /// <summary>For the stage that waits for it, or to have some.</summary>
    public void AutoRequestBrackwenOrder()
    {
        if (!Manager.SiteModule.IsAvailable) return;
        if (Manager.SiteModule.IsSiteBuilt) RequestBrackwenOrder(Manager.brackwenOrderAmount);
        else if (Manager.site.CurrentStage is { IsStarted: false } stage) RequestBrackwenOrder(stage.RequiredBrackwens - stage.CurrentBrackwens);
    }

    /// <summary>Asks for wood at once, for a lesson or a player who would else wait for it.</summary>
    public void EnsureBrackwenOrderForSiteBuild()
    {
        if (!Manager.SiteModule.IsSiteBuilt) AutoRequestBrackwenOrder();
    }

    /// <summary>No more than there is room for. Does nothing while there is such an order.</summary>
    public void RequestBrackwenOrder(double amount)
    {
        ConstructionModule_Resource resources = Manager.ResourceModule;
        amount = Math.Floor(Math.Min(amount, resources.GetResourceCapacity(ResourceType.Brackwen) - resources.GetResourceAmount(ResourceType.Brackwen)));
        if (amount < 1 || HasOrder) return;
        IOrderManager orders = World.OrderManager;
        Order? order = orders.ConstructionOrderModule?.GenerateConstructionOrder((float)amount, skipStockCheck: !Manager.SiteModule.IsSiteBuilt);
        if (order != null) orders.AddConstructionOrder(order);
    }

    internal override void Reset() => TimeToBrackwenOrder = 0;

    internal override void Start()
    {
        Listening.Begin(Manager.constructionStorage.OnPackagesAdded, OnPackagesAdded);
        Listening.Begin(Manager.site.OnSiteCompleted, TryCleanupStorage);
        TryCleanupStorage();
    }

    internal override void Save(PersistentData data) => data.Set(nameof(TimeToBrackwenOrder), (float)TimeToBrackwenOrder);

    internal override void Load(PersistentData data) => TimeToBrackwenOrder = data.Get<float>(nameof(TimeToBrackwenOrder));

    private void OnPackagesAdded(IStorage2 storage, IEnumerable<IPackage2> packages)
    {
        Order? order = World.OrderManager.ListModule.AllOrders.FirstOrDefault(static order =>
            Transport2OrderUtils.IsTargetableOrder(order, Transport2OrderUtils.TargetOrderTypes.ForConstruction, out bool shouldUse) && shouldUse);
        foreach (IPackage2 package in packages.ToArray())
        {
            if (order?.Match(package) == true) order.Fulfill(1);
            Manager.ResourceModule.ChangeResourceAmount(ResourceType.Brackwen, package.GetConstructionBrackwenCount(), null);
        }
        TryCleanupStorage();
    }

    /// <summary>While the site is built, its wood lies there for everyone to see.</summary>
    private void TryCleanupStorage()
    {
        if (Manager.SiteModule.IsSiteBuilt) Manager.constructionStorage.ClearAndDestroyPackages();
    }
}
