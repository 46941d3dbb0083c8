using Varrow.Idle;

namespace OstrelExtra.Composition;

/// <summary>A parameter that is a content: authors connect it with values on one side and with the economy on the other.</summary>
public abstract class AParamCSO : DoubleCSO, IParameterContainer
{
    /// <summary>The key of the only parameter.</summary>
    public const string Self = "Self";

    public IParameter Parameter => field ??= CreateParameter();

    public override double Value => Parameter.Value;

    IReadOnlyList<string> IParameterContainer.Keys => [Self];

    IParameter IParameterContainer.Get(string key) => Parameter;

    /// <summary>Tells nobody if it is the same.</summary>
    public void SetValue(double d)
    {
        if (d != Value) Parameter.Value = d;
    }

    protected abstract IParameter CreateParameter();

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(Parameter, InvokeValueChanged);
        InvokeValueChanged();
    }
}
