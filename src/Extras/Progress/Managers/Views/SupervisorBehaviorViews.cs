/*
 * Give bindings access to supervisor behaviors, most of it passed straight through from the data.
 * Without data, references come out as null and numbers as 0. The view for the timed ability also
 * turns stored end moments into seconds left and passes the player's use of the ability on to the
 * behavior.
 */
using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace SupervisorV2;

public sealed class SupervisorBehaviorView : SupervisorBehaviorView<SupervisorBehavior>;

public sealed class ISupervisorBehavior_WithEffectUnits_View : View<ISupervisorBehavior_WithEffectUnits>
{
    public IEnumerable<SupervisorEffectDetailUnit>? EffectUnitDisplayDetails => Data?.EffectDetailUnits;
}

public sealed class SupervisorBehavior_GenericEffect_View : SupervisorBehaviorView<SupervisorBehavior_GenericEffect>;

/// <summary>The manager of a fleet.</summary>
public sealed class SupervisorBehavior_VehicleEffect_View : SupervisorBehaviorView<SupervisorBehavior_VehicleEffect>
{
    /// <summary>The manager's level from which the fleet drives by itself.</summary>
    public string AutoMoveRequireText => string.Format(T._("Manager/Lv X"), Data?.AutoMoveRequireLevel ?? 0);
}

public sealed class SupervisorBehavior_LegendaryMeta_View : View<SupervisorBehavior_LegendaryMeta>
{
    public SupplySelector<Sprite>? HeaderSpriteSupply => Data?.HeaderSpriteSupply;
}

/// <summary>An ability that the player uses now and then.</summary>
public sealed class SupervisorBehavior_ActiveWithCooldownView : SupervisorBehaviorView<SupervisorBehavior_ActiveWithCooldown>
{
    /// <summary>Seconds.</summary>
    public double ActiveTimeRemaining => TimeUntil(Data?.ActiveUntil);

    /// <inheritdoc cref="ActiveTimeRemaining"/>
    public double CooldownTimeRemaining => TimeUntil(Data?.CooldownUntil);

    /// <summary>
    /// Can be called at any time, as the behavior itself ignores the call while the ability lasts
    /// or the rest goes on.
    /// </summary>
    public void TryActivate() => Data?.TryActivate();

    /// <summary>
    /// An end at 130 with the clock at 100 gives 30, and an end at 90 gives 0 and not -10. A
    /// missing end counts as moment 0, which also comes out as 0.
    /// </summary>
    private static double TimeUntil(INumber? end) => Math.Max(0, (end?.Value ?? 0) - GameplayStatics.CurrentTime);
}

public sealed class SupervisorBehaviorModuleView_LegendaryMeta : SupervisorBehaviorModuleView
{
    /// <summary>
    /// Takes the first behavior of this kind, or null for a supervisor that has none.
    /// </summary>
    public SupervisorBehavior_LegendaryMeta? LegendaryMeta => Behaviors.OfType<SupervisorBehavior_LegendaryMeta>().FirstOrDefault();
}

public sealed class SupervisorExtraDetailUnitView : View<SupervisorExtraDetailUnit>
{
    public Supervisor? Supervisor => Data?.Supervisor;
}
