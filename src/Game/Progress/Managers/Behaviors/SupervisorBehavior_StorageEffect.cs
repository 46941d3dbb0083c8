using Brackwen.StorageFeature;
using Engine;
using GameFrameworkV1;
using KZRA.Core;
using KZRA.Supports.AssetSupply;
using OstrelExtra.Idle;
using Varrow;
using Varrow.Idle;

namespace SupervisorV2;

/// <summary>Makes a storage larger, and orders by itself once the manager is good enough for the factory.</summary>
public sealed class SupervisorBehavior_StorageEffect : SupervisorBehavior, ISupervisorBehavior_Main, ISupervisorBehavior_WithEffectUnits,
    ISupervisorBehavior_WithParameters, ISupervisorBehavior_DisplayOnWorldSpace, ISupervisorBehavior_MigrateFromV1ToV2
{
    private const string ToggleKey = "ToggleAutoState";

    public Storage2CapacityController? storageCapacityController;

    /// <summary>The manager's level from which orders come by themselves, by factory level.</summary>
    public StepNumber autoOrderPrestigeRequire = new();

    public bool defaultAutoOrderToggle = true;
    public CalculatorConfig_Common orderIntervalCalculator = new(), capacityCalculator = new(), orderQuantityCalculator = new(),
        orderValueCalculator = new();
    public SupplySelector<Sprite> storageIcon = new();
    public SupervisorEffectDetailUnitConfig capacityEffectDisplayConfig = new(), orderIntervalEffectDisplayConfig = new(),
        orderQuantityEffectDisplayConfig = new(), orderValueEffectDisplayConfig = new();

    private readonly NumberConnectedByValueCSO _capacityAdded = new();
    private readonly BasicBool _hasAutoOrderAbility = new(), _autoOrderToggle = new();
    private IParameter _capacityParam = null!, _maxCapacityParam = null!, _orderIntervalParam = null!, _orderQuantityParam = null!,
        _orderValueParam = null!;
    private SupervisorEffectDetailUnit _capacityEffect = null!, _orderIntervalEffect = null!, _orderQuantityEffect = null!,
        _orderValueEffect = null!;
    private CombinedBool? _canAutoOrder;

    public Storage2CapacityController? StorageCapacityController => storageCapacityController.OrNull();

    public int AutoOrderRequireLevel => (int)autoOrderPrestigeRequire.GetValue(World?.PrestigeIndex ?? 0, 0);

    public IBool HasAutoOrderAbility => _hasAutoOrderAbility;

    /// <summary>The player's switch.</summary>
    public IBool AutoOrderToggle => _autoOrderToggle;

    public IBool? CanAutoOrder => _canAutoOrder;

    public SupplySelector<Sprite> StorageIcon => storageIcon;

    public IEnumerable<SupervisorEffectDetailUnit> EffectDetailUnits => [_capacityEffect, .. EffectUnitDisplayDetails_Order];

    public IEnumerable<SupervisorEffectDetailUnit> EffectUnitDisplayDetails_Storage => [_capacityEffect];

    public IEnumerable<SupervisorEffectDetailUnit> EffectUnitDisplayDetails_Order =>
        [_orderIntervalEffect, _orderQuantityEffect, _orderValueEffect];

    public IEnumerable<IParameter> Parameters =>
        [_capacityParam, _maxCapacityParam, _orderIntervalParam, _orderQuantityParam, _orderValueParam];

    protected override bool DoHasPersistentData => true;

    private OrderParameters? OrderParameters => World?.OrderManager?.OrderParameters;

    public void ToggleAuto(bool? value = null) => _autoOrderToggle.SetValue(value ?? !_autoOrderToggle.Value);

    public void Migrate(PersistentData data) => _autoOrderToggle.SetValue(data.Get(ToggleKey, true));

    protected override void DoReset()
    {
        base.DoReset();
        _autoOrderToggle.SetValue(defaultAutoOrderToggle);
        _hasAutoOrderAbility.SetValue(false);
    }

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
        _canAutoOrder = new(Context, LogicOperator.AND, [_autoOrderToggle, _hasAutoOrderAbility]);
        StorageCapacityController?.AssignStorageSupervisorParams(_capacityParam, _maxCapacityParam);
    }

    protected override void DoResume()
    {
        base.DoResume();
        World?.OnPrestiged += RefreshAbility;
        Growth.ActualLevel.OnValueChanged += OnLevelChanged;
        if (StorageCapacityController?.CapacityAddValue is { } added) _capacityAdded.Connect(added);
        RefreshAbility();
        OrderParameters?.AutoOrderInterval.Connect(_orderIntervalParam);
        OrderParameters?.AutoOrderQuantity.Connect(_orderQuantityParam);
        OrderParameters?.AutoOrderValueMult.Connect(_orderValueParam);
    }

    protected override void DoPause()
    {
        base.DoPause();
        World?.OnPrestiged -= RefreshAbility;
        Growth.ActualLevel.OnValueChanged -= OnLevelChanged;
        _capacityAdded.Disconnect();
        OrderParameters?.AutoOrderInterval.Disconnect();
        OrderParameters?.AutoOrderQuantity.Disconnect();
        OrderParameters?.AutoOrderValueMult.Disconnect();
    }

    protected override void DoSave(PersistentData data) => data.SetOrOmit(ToggleKey, _autoOrderToggle.Value, defaultAutoOrderToggle);

    protected override void DoLoad(PersistentData data) => _autoOrderToggle.SetValue(data.Get(ToggleKey, defaultAutoOrderToggle));

    private CombinedNumber WithAdded(INumber capacity) => new(CombinedNumber.CombineMode.Sum, [capacity, _capacityAdded]);

    private ParameterByNumber Param(string name, INumber number) => new(number, ConstantString.Get(name + supervisor.Name));

    private void OnLevelChanged(INumber level) => RefreshAbility();

    private void RefreshAbility() =>
        _hasAutoOrderAbility.SetValue(IsUnlocked && (int)Growth.ActualLevel.Value >= AutoOrderRequireLevel);
}
