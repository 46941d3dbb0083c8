using Engine;
using OstrelExtra.Composition;
using Varrow.Idle;

namespace PowerUp_2024;

/// <summary>A parameter of the economy as a value that contents follow.</summary>
public sealed class ParameterDoubleCSO : DoubleCSO
{
    public ParameterSelector selector = new();

    public override double Value => selector.Value?.Value ?? 0;

    protected override IEnumerable<IReactive?> LiveSources => [selector.Value];
}

/// <summary>Sets a number to one of two.</summary>
public sealed class ConditionalSwitcherCSO_DoubleCSO : ConditionalSwitcherCSO
{
    [Needed] public VariableDoubleCSO targetDoubleCSO = null!;
    public double deactivatedValue, activatedValue;

    protected override void Switch(bool isOn) => targetDoubleCSO.SetCurrentValue(isOn ? activatedValue : deactivatedValue);
}
