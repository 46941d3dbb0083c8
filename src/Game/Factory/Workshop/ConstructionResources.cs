using Brackwen;
using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Idle;

/// <summary>The materials of a workshop. Whatever changes their amounts does it here.</summary>
public sealed class ConstructionModule_Resource(ConstructionManager manager) : DynamicConstructionModule(manager)
{
    private const string ResourcesKey = "Resources";

    private readonly Dictionary<ResourceType, double> _held = [];

    /// <summary>Called with the new amount.</summary>
    public CallbackList<ResourceType, double> OnResourceChanged { get; set; } = new();

    public IReadOnlyList<IConstructionResource> ConstructionResources => Manager.constructionResources;

    public double GetResourceAmount(ResourceType type) => _held.GetValueOrDefault(type);

    public double GetResourceCapacity(ResourceType type) => Manager.SiteModule.IsSiteBuilt
        ? GetCapacityParameter(type).Value
        : Manager.storageCapacity_ConstructionSite.Find(room => room.Resource == type).Amount;

    public bool IsResourceFull(ResourceType type) => GetResourceAmount(type) >= GetResourceCapacity(type);

    public bool IsResourceActive(ResourceType type) => Find(type)?.IsActive.Value == true;

    public IConstructionResource? Find(ResourceType type) => Manager.constructionResources.Find(resource => resource.ResourceType == type);

    /// <summary>Whether there is enough for all costs together.</summary>
    public bool HasEnoughResource(IReadOnlyList<ResourceAmount>? costs)
    {
        if (costs == null) return false;
        foreach ((ResourceType type, double amount) in costs)
            if (GetResourceAmount(type) < amount) return false;
        return true;
    }

    /// <param name="change">Negative to take away.</param>
    /// <param name="contextual">Why, for reports.</param>
    /// <param name="allowOverCapacity">Rewards and what was paid for are never cut short.</param>
    public void ChangeResourceAmount(
        ResourceType type, double change, WorkshopResourceContextual? contextual, bool allowOverCapacity = false)
    {
        if (change == 0) return;
        double before = GetResourceAmount(type);
        double applied = change > 0 && !allowOverCapacity ? Math.Clamp(GetResourceCapacity(type) - before, 0, change) : change;
        if (applied != 0) SetResourceAmount(type, before + applied);
        UniversalActionManager.BroadcastUniversal(ResourceCollectAction.GetReusable(World, type, change));
        if (applied > 0) Analytics.OnWorkshopResourceGet(World, type, applied, before, contextual?.Placement ?? "");
        else if (applied < 0) Analytics.OnWorkshopResourceSpend(World, type, -applied, before, contextual?.Placement ?? "", contextual?.Item ?? "");
    }

    /// <summary>Does not ask whether there is enough.</summary>
    public void SpendResource(IEnumerable<ResourceAmount> costs, WorkshopResourceContextual? contextual)
    {
        foreach ((ResourceType type, double amount) in costs) ChangeResourceAmount(type, -amount, contextual);
    }

    public void SetResourceAmount(ResourceType type, double target)
    {
        _held[type] = Math.Max(0, target);
        OnResourceChanged.Invoke(type, _held[type]);
        Manager.Tell(type);
    }

    /// <summary>The finished workshop may have less room for wood than its site had.</summary>
    public void ClampBrackwenAmount()
    {
        double room = GetResourceCapacity(ResourceType.Brackwen);
        if (GetResourceAmount(ResourceType.Brackwen) > room) SetResourceAmount(ResourceType.Brackwen, room);
    }

    /// <summary>How much the finished workshop can hold.</summary>
    internal IParameter GetCapacityParameter(ResourceType type) => type switch
    {
        ResourceType.Brackwen => Manager.Parameters.ResourceCapacity_Brackwen,
        ResourceType.Nail => Manager.Parameters.ResourceCapacity_Nail,
        ResourceType.Paint => Manager.Parameters.ResourceCapacity_Paint,
        ResourceType.Glass => Manager.Parameters.ResourceCapacity_Glass,
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };

    internal override void Reset() => _held.Clear();

    internal override void Save(PersistentData data) => PersistentDataHelper.SaveResourceList(
        data, ResourcesKey, _held.Where(static held => held.Value > 0).Select(static held => new ResourceAmount(held.Key, held.Value)));

    internal override void Load(PersistentData data)
    {
        _held.Clear();
        PersistentDataHelper.LoadResourceList(data, ResourcesKey, out List<ResourceAmount> amounts);
        foreach ((ResourceType type, double amount) in amounts) _held[type] = GetResourceAmount(type) + amount;
    }
}

/// <summary>A material as others see it.</summary>
public interface IConstructionResource : IResource
{
    ResourceType ResourceType { get; }
    INumber Capacity { get; }
    IBool IsActive { get; }

    /// <summary>A customer has paid with it before.</summary>
    IBool HasReceivedFromMainOrder { get; }

    void MarkReceivedFromMainOrder();
}

/// <summary>Makes a material of the workshop one of the resources that prices, rewards and screens know.</summary>
public sealed class ConstructionResource : AssetResource_Abstract, IConstructionResource
{
    [Needed] public ConstructionManager constructionManager = null!;
    public ResourceType resourceType;

    /// <summary>When the workshop uses the material; always, if left out.</summary>
    public BoolCSO? activeCondition;

    private readonly BasicNumber _amount = new(), _capacity = new();
    [Saved("HasReceivedFromMainOrder")] private readonly BasicBool _hasReceivedFromMainOrder = new();

    public ResourceType ResourceType => resourceType;

    public INumber Capacity => _capacity;

    public IBool IsActive => activeCondition ?? ConstantBool.True;

    public IBool HasReceivedFromMainOrder => _hasReceivedFromMainOrder;

    private ConstructionModule_Resource Module => constructionManager.ResourceModule;

    public void MarkReceivedFromMainOrder() => _hasReceivedFromMainOrder.SetValue(true);

    protected override INumber DoGetAmountNumber() => _amount;

    protected override void DoAddAmount(double value) =>
        Module.ChangeResourceAmount(resourceType, value, new(ResourceContextual.Context));

    protected override void DoRemoveAmount(double value) =>
        Module.ChangeResourceAmount(resourceType, -value, new(ResourceContextual.Context, ResourceContextual.Item));

    protected override void DoResume()
    {
        base.DoResume();
        Listen(Module.OnResourceChanged, OnResourceChanged);
        Listen(Module.GetCapacityParameter(resourceType), RefreshCapacity);
        Listen(constructionManager.site.OnSiteCompleted, RefreshCapacity);
        _amount.SetValue(Module.GetResourceAmount(resourceType));
        RefreshCapacity();
    }

    private void OnResourceChanged(ResourceType type, double amount)
    {
        if (type != resourceType) return;
        double change = amount - _amount.Value;
        _amount.SetValue(amount);
        if (change != 0) TriggerAmountChanged(change);
    }

    private void RefreshCapacity() => _capacity.SetValue(Module.GetResourceCapacity(resourceType));
}

/// <summary>A plan that the player owns needs one of the materials.</summary>
public sealed class BoolCSO_AnyBlueprintWithResourcesUnlocked : AGameStateCSO
{
    [Needed] public BlueprintManager blueprintManager = null!;
    public List<ConstructionResource> targetResources = [];

    protected override bool Calculate() => blueprintManager.Blueprints.Any(plan => plan.IsUnlocked
        && targetResources.Exists(resource => plan.GetActualTotalCost(resource.ResourceType) > 0));

    protected override void Follow() => Listen(blueprintManager.OnBlueprintChanged, Refresh);
}
