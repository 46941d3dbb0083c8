using Engine;
using GameFrameworkV1;

/// <summary>The workshop of a world.</summary>
[DeclaredOnly]
public sealed class ConstructionManager : AssetContent
{
    /// <summary>Other features join to change new offers.</summary>
    public List<IConstructionOrdersInterceptor> OrdersInterceptors { get; } = [];

    public ConstructionModule_Order? OrderModule => null;

    public ConstructionModule_Resource? ResourceModule => null;

    public ConstructionModule_ConstructionSite? SiteModule => null;

    public ConstructionModule_BrackwenRequesting? BrackwenRequestingModule => null;

    /// <summary>Plans that the workshop can build from.</summary>
    public BlueprintManager? Blueprints => null;

    /// <summary>Those who work here; null while the player has nobody for it.</summary>
    public Supervisor? Supervisor_Forklift => null;
    public Supervisor? Supervisor_Storage => null;
    public Supervisor? Supervisor_Build => null;
    public Supervisor? Supervisor_Resource => null;
    public Supervisor? Supervisor_Value => null;
}

/// <summary>Changes the offers that the workshop has just drawn, before anyone sees them.</summary>
public interface IConstructionOrdersInterceptor
{
    void InterceptNewOrders(ref List<ConstructionOrder> list);
}

/// <summary>The orders of a workshop.</summary>
[DeclaredOnly]
public sealed class ConstructionModule_Order
{
    public IReadOnlyList<ConstructionOrder> Orders => [];
}

/// <summary>Where a workshop is being built.</summary>
[DeclaredOnly]
public sealed class ConstructionModule_ConstructionSite
{
    public event Action? OnSiteStatusChanged { add { } remove { } }

    /// <summary>There is a place to build on.</summary>
    public bool IsAvailable => false;

    public bool IsSiteBuilt => false;

    /// <summary>It stands and works.</summary>
    public bool IsOperating => IsAvailable && IsSiteBuilt;

    public ConstructionSite? Site => null;
}

/// <summary>The materials of a workshop.</summary>
[DeclaredOnly]
public sealed class ConstructionModule_Resource
{
    public event Action<ResourceType, double>? OnResourceChanged { add { } remove { } }

    public IReadOnlyList<IConstructionResource> ConstructionResources => [];

    public double GetResourceAmount(ResourceType type) => 0;

    public double GetResourceCapacity(ResourceType type) => 0;

    public bool IsResourceFull(ResourceType type) => GetResourceAmount(type) >= GetResourceCapacity(type);

    public bool IsResourceActive(ResourceType type) => false;

    /// <summary>For all of it together.</summary>
    public bool HasEnoughResource(IReadOnlyList<ResourceAmount>? costs) => false;

    /// <param name="change">Negative to take away.</param>
    /// <param name="contextual">Why, for reports.</param>
    public void ChangeResourceAmount(
        ResourceType type, double change, WorkshopResourceContextual? contextual, bool allowOverCapacity = false) { }
}

/// <summary>A material as others see it.</summary>
public interface IConstructionResource
{
    ResourceType ResourceType { get; }
    INumber Capacity { get; }
    IBool IsActive { get; }

    /// <summary>A customer has paid with it before.</summary>
    IBool HasReceivedFromMainOrder { get; }

    void MarkReceivedFromMainOrder();
}

/// <summary>Asks the factory for wood.</summary>
[DeclaredOnly]
public sealed class ConstructionModule_BrackwenRequesting
{
    /// <summary>Seconds until it does so by itself.</summary>
    public double TimeToBrackwenOrder { get; set; }

    public void ResetTimeToBrackwenOrder() { }

    public void AutoRequestBrackwenOrder() { }
}
