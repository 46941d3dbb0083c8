using GameFrameworkV1;

namespace SupervisorV2;

/// <summary>Makes a machine earn more.</summary>
public sealed class SupervisorBehavior_MachineEffect : SupervisorBehavior,
    ISupervisorBehavior_Main, ISupervisorBehavior_WithEffectUnits, ISupervisorBehavior_DisplayOnWorldSpace
{
    public CalculatorConfig_Common valueCalculator = new();
    public SupervisorEffectDetailUnitConfig effectDisplayConfig = new();

    private SupervisorEffectDetailUnit _effectUnit = null!;

    public IEnumerable<SupervisorEffectDetailUnit> EffectDetailUnits => [_effectUnit];

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        _effectUnit = MakeUnit(valueCalculator, effectDisplayConfig);
    }
}
