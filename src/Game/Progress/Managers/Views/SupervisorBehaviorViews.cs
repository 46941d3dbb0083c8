using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace SupervisorV2;

public class SupervisorBehaviorView<T> : View<T> where T : SupervisorBehavior
{
    public Supervisor? Supervisor => Data?.Supervisor;

    public SupervisorBehaviorDisplayConfig? DisplayConfig => Data?.BehaviorDisplayConfig;
}

public class SupervisorBehaviorModuleView : View<SupervisorBehaviorModule>
{
    public ISupervisorBehavior_WithEffectUnits? DisplayBehavior_WithEffectUnits => Data?.GetBehavior_WithEffectUnits();

    public ISupervisorBehavior? MainDisplayBehavior => Data?.GetMainDisplayBehavior();

    public IReadOnlyList<ISupervisorBehavior> Behaviors => Data?.Behaviors ?? [];

    public IEnumerable<ISupervisorBehavior> Behaviors_DisplayOnWorldSpace => Data?.GetBehaviors_DisplayOnWorldSpace() ?? [];
}

/// <summary>What the manager does without the player, if the player lets them.</summary>
public sealed class SupervisorBehaviorModuleView_Automatic : SupervisorBehaviorModuleView
{
    public bool HasSwitch => Behavior?.HasSwitch == true;

    public string SwitchText => T._(Behavior?.switchKey ?? "");

    public bool IsSwitchedOn { get => Behavior?.IsSwitchedOn == true; set => Behavior?.ToggleAuto(value); }

    private SupervisorBehavior_Automatic? Behavior => Behaviors.OfType<SupervisorBehavior_Automatic>().FirstOrDefault();
}

/// <summary>What the manager brings again and again. Its collector is there once they are hired.</summary>
public sealed class SupervisorBehaviorModuleView_Collector : SupervisorBehaviorModuleView
{
    public RewardCollector? Collector => Behaviors.OfType<SupervisorBehavior_Collector>().FirstOrDefault() is { } brings
        && brings.Supervisor.IsHired ? brings.Collector : null;

    public bool HasCollector => Collector != null;

    protected override void Follow(SupervisorBehaviorModule data) =>
        Listen(data.Supervisor.GrowthModule.Unlockable.IsUnlocked, TriggerChangedAll);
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

    protected override void Follow(SupervisorEffectDetailUnit data)
    {
        Listen(data.CurrentValueString, TriggerChanged_Dynamic);
        Listen(data.NextValueString, TriggerChanged_Dynamic);
        _iconSpriteAsset = SimpleSupplyHandler<Sheet>.SupplyNow(data.Supply_IconSpriteAsset, OnIconSupplied);
        EndWith(() =>
        {
            _iconSpriteAsset?.Dispose();
            _iconSpriteAsset = null;
        });
    }

    private void OnIconSupplied(Sheet? icon) => TriggerChanged_Dynamic();
}
