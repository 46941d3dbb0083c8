using Brackwen.StorageFeature;
using Engine;
using GameFrameworkV1;
using KZRA.Supports.AssetSupply;
using OstrelExtra.Idle;
using Varrow;
using Varrow.Idle;

namespace SupervisorV2;

/// <summary>Makes a storage larger, and orders by itself once the manager is good enough for the factory.</summary>
public sealed class SupervisorBehavior_StorageEffect() : SupervisorBehavior_Automatic("ToggleAutoState", isAbleAtFirst: false),
    ISupervisorBehavior_Main, ISupervisorBehavior_WithEffectUnits, ISupervisorBehavior_WithParameters, ISupervisorBehavior_DisplayOnWorldSpace
{
    public Storage2CapacityController? storageCapacityController;

    /// <summary>The manager's level from which orders come by themselves, by factory level.</summary>
    public StepNumber autoOrderPrestigeRequire = new();

    public bool defaultAutoOrderToggle = true;
    public CalculatorConfig_Common orderIntervalCalculator = new(), capacityCalculator = new(), orderQuantityCalculator = new(),
        orderValueCalculator = new();
    public SupplySelector<Sprite> storageIcon = new();
    public SupervisorEffectDetailUnitConfig capacityEffectDisplayConfig = new(), orderIntervalEffectDisplayConfig = new(),
        orderQuantityEffectDisplayConfig = new(), orderValueEffectDisplayConfig = new();

    private readonly BridgeNumber _capacityAdded = new();
    private IParameter _capacityParam = null!, _maxCapacityParam = null!, _orderIntervalParam = null!, _orderQuantityParam = null!,
        _orderValueParam = null!;
    private SupervisorEffectDetailUnit _capacityEffect = null!, _orderIntervalEffect = null!, _orderQuantityEffect = null!,
        _orderValueEffect = null!;

    public Storage2CapacityController? StorageCapacityController => storageCapacityController;

    public int AutoOrderRequireLevel => (int)autoOrderPrestigeRequire.GetValue(World.PrestigeIndex, 0);

    public IBool HasAutoOrderAbility => IsAble;

    public IBool AutoOrderToggle => Toggle;

    public IBool? CanAutoOrder => IsAutomatic;

    public SupplySelector<Sprite> StorageIcon => storageIcon;

    public IEnumerable<SupervisorEffectDetailUnit> EffectDetailUnits => [_capacityEffect, .. EffectUnitDisplayDetails_Order];

    public IEnumerable<SupervisorEffectDetailUnit> EffectUnitDisplayDetails_Storage => [_capacityEffect];

    public IEnumerable<SupervisorEffectDetailUnit> EffectUnitDisplayDetails_Order =>
        [_orderIntervalEffect, _orderQuantityEffect, _orderValueEffect];

    public IEnumerable<IParameter> Parameters =>
        [_capacityParam, _maxCapacityParam, _orderIntervalParam, _orderQuantityParam, _orderValueParam];

    protected override int RequiredLevel => AutoOrderRequireLevel;

    protected override bool DefaultToggle => defaultAutoOrderToggle;

    private OrderParameters? OrderParameters => World.OrderManager.OrderParameters;

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        (INumber capacity, INumber nextCapacity) = MakeValues(capacityCalculator);
        _capacityEffect = new(WithAdded(capacity), WithAdded(nextCapacity), Growth.HasNextLevel, capacityEffectDisplayConfig);
        _capacityParam = Param("Capacity ", capacity);
        _maxCapacityParam = Param("MaxCapacity ", new CalculatedNumber(Growth.Levelable.MaxLevelIndex, capacityCalculator.CreateCalculator()!));
        _orderIntervalEffect = MakeUnit(orderIntervalCalculator, orderIntervalEffectDisplayConfig);
        _orderIntervalParam = Param("OrderInterval ", _orderIntervalEffect.CurrentValue);
        _orderQuantityEffect = MakeUnit(orderQuantityCalculator, orderQuantityEffectDisplayConfig);
        _orderQuantityParam = Param("OrderQuantity ", _orderQuantityEffect.CurrentValue);
        _orderValueEffect = MakeUnit(orderValueCalculator, orderValueEffectDisplayConfig);
        _orderValueParam = Param("OrderValue ", _orderValueEffect.CurrentValue);
        StorageCapacityController?.AssignStorageSupervisorParams(_capacityParam, _maxCapacityParam);
    }

    protected override void DoResume()
    {
        base.DoResume();
        if (StorageCapacityController?.CapacityAddValue is { } added) _capacityAdded.Connect(added);
        OrderParameters?.AutoOrderInterval.Connect(_orderIntervalParam);
        OrderParameters?.AutoOrderQuantity.Connect(_orderQuantityParam);
        OrderParameters?.AutoOrderValueMult.Connect(_orderValueParam);
    }

    protected override void DoPause()
    {
        base.DoPause();
        _capacityAdded.Connect(null);
        OrderParameters?.AutoOrderInterval.Disconnect();
        OrderParameters?.AutoOrderQuantity.Disconnect();
        OrderParameters?.AutoOrderValueMult.Disconnect();
    }

    private CombinedNumber WithAdded(INumber capacity) => new(CombinedNumber.CombineMode.Sum, [capacity, _capacityAdded]);
}
