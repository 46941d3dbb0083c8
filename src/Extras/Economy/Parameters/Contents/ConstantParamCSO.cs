using Varrow.Idle;

namespace OstrelExtra.Composition;

public sealed class ConstantParamCSO : AParamCSO
{
    public double value;

    protected override IParameter CreateParameter() => new ConstantParameter(Name, value);
}
