using Varrow.Idle;

namespace OstrelExtra.Composition;

/// <summary>A parameter that others set. It begins anew with every start of the game.</summary>
public sealed class VariableParamCSO : AParamCSO
{
    public double defaultValue;

    protected override IParameter CreateParameter() => new Parameter(Name, defaultValue);
}
