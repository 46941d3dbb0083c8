using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;
using Varrow;

namespace SupervisorV2;

public class SupervisorBehaviorView<T> : View<T> where T : SupervisorBehavior
{
    public Supervisor? Supervisor => Data?.Supervisor;

    public SupervisorBehaviorDisplayConfig? DisplayConfig => Data?.BehaviorDisplayConfig;
}

public sealed class SupervisorBehaviorView : SupervisorBehaviorView<SupervisorBehavior>;

public sealed class ISupervisorBehavior_WithEffectUnits_View : View<ISupervisorBehavior_WithEffectUnits>
{
    public IEnumerable<SupervisorEffectDetailUnit>? EffectUnitDisplayDetails => Data?.EffectDetailUnits;
}

public sealed class SupervisorBehavior_GenericEffect_View : SupervisorBehaviorView<SupervisorBehavior_GenericEffect>;

public sealed class SupervisorBehavior_StorageEffect_View : SupervisorBehaviorView<SupervisorBehavior_StorageEffect>
{
    public StorageSupervisor? StorageSupervisor => Supervisor as StorageSupervisor;

    public IEnumerable<SupervisorEffectDetailUnit>? EffectUnitDisplayDetails_Storage => Data?.EffectUnitDisplayDetails_Storage;

    public IEnumerable<SupervisorEffectDetailUnit>? EffectUnitDisplayDetails_Order => Data?.EffectUnitDisplayDetails_Order;

    public IBool? HasAutoOrderAbility => Data?.HasAutoOrderAbility;

    public IBool? AutoOrderToggle => Data?.AutoOrderToggle;

    public IBool? CanAutoOrder => Data?.CanAutoOrder;

    public string AutoOrderRequireText => string.Format(T._("Order/Require Lv.{x}"), Data?.AutoOrderRequireLevel ?? 0);

    public SupplySelector<Sprite>? StorageIcon => Data?.StorageIcon;

    public void ToggleAuto() => Data?.ToggleAuto();
}

public sealed class SupervisorBehavior_VehicleEffect_View : SupervisorBehaviorView<SupervisorBehavior_VehicleEffect>
{
    public Brackwen.TransportFeature.Transport2Group? TransportGroup => Data?.TransportGroup;

    public IBool? CanAutoMove => Data?.CanAutoMove;

    public IBool? HasAutoMoveAbility => Data?.HasAutoMoveAbility;

    public IBool? AutoMoveToggle => Data?.AutoMoveToggle;

    public bool HasToggleFeature => Data?.HasToggleFeature ?? false;

    public string AutoMoveRequireText => string.Format(T._("Order/Require Lv.{x}"), Data?.AutoMoveRequireLevel ?? 0);

    public void ToggleAuto() => Data?.ToggleAuto();
}

public sealed class SupervisorBehavior_LegendaryMeta_View : View<SupervisorBehavior_LegendaryMeta>
{
    public SupplySelector<Sprite>? HeaderSpriteSupply => Data?.HeaderSpriteSupply;
}

public class SupervisorBehaviorModuleView : View<SupervisorBehaviorModule>
{
    public ISupervisorBehavior_WithEffectUnits? DisplayBehavior_WithEffectUnits => Data?.GetBehavior_WithEffectUnits();

    public ISupervisorBehavior? MainDisplayBehavior => Data?.GetMainDisplayBehavior();

    public IReadOnlyList<ISupervisorBehavior> Behaviors => Data?.Behaviors ?? [];

    public IEnumerable<ISupervisorBehavior> Behaviors_DisplayOnWorldSpace => Data?.GetBehaviors_DisplayOnWorldSpace() ?? [];
}

public sealed class SupervisorBehaviorModuleView_StorageEffect : SupervisorBehaviorModuleView
{
    public SupervisorBehavior_StorageEffect? StorageEffect => MainDisplayBehavior as SupervisorBehavior_StorageEffect;
}

public sealed class SupervisorBehaviorModuleView_VehicleEffect : SupervisorBehaviorModuleView
{
    public SupervisorBehavior_VehicleEffect? VehicleEffect => MainDisplayBehavior as SupervisorBehavior_VehicleEffect;
}

public sealed class SupervisorBehaviorModuleView_LegendaryMeta : SupervisorBehaviorModuleView
{
    public SupervisorBehavior_LegendaryMeta? LegendaryMeta => Behaviors.OfType<SupervisorBehavior_LegendaryMeta>().FirstOrDefault();
}

/// <summary>A line with a value, and with what comes next.</summary>
public sealed class SupervisorEffectDetailUnitView : View<SupervisorEffectDetailUnit>
{
    private SimpleSupplyHandler<Sheet>? _iconSpriteAsset;

    public INumber? CurrentValue => Data?.CurrentValue;

    public INumber? NextValue => Data?.NextValue;

    public IBool? HasNextValue => Data?.HasNextValue;

    public IString? DisplayName => Data?.DisplayName;

    public IString? CurrentValueString => Data?.CurrentValueString;

    public IString? NextValueString => Data?.NextValueString;

    public Sheet? IconSpriteAsset => _iconSpriteAsset?.SuppliedObject;

    public bool HasIconSpriteAsset => IconSpriteAsset != null;

    protected override void Follow(SupervisorEffectDetailUnit data, bool follow)
    {
        if (follow)
        {
            data.CurrentValueString.OnValueChanged += OnTextChanged;
            data.NextValueString.OnValueChanged += OnTextChanged;
            _iconSpriteAsset = SimpleSupplyHandler<Sheet>.SupplyNow(data.Supply_IconSpriteAsset, OnIconSupplied);
        }
        else
        {
            data.CurrentValueString.OnValueChanged -= OnTextChanged;
            data.NextValueString.OnValueChanged -= OnTextChanged;
            _iconSpriteAsset?.Dispose();
            _iconSpriteAsset = null;
        }
    }

    private void OnTextChanged(IString text) => TriggerChanged_Dynamic();

    private void OnIconSupplied(Sheet? icon) => TriggerChanged_Dynamic();
}

public sealed class SupervisorExtraDetailUnitView : View<SupervisorExtraDetailUnit>
{
    public Supervisor? Supervisor => Data?.Supervisor;
}
