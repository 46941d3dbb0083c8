using Varrow.Idle;

namespace OstrelExtra.Composition;

/// <summary>A parameter made of others.</summary>
public sealed class EvaluatorParam : AParamCSO
{
    public Type type;
    public List<ParameterSelector> contributions = [];

    public enum Type
    {
        Sum = 0,
        Product = 1,

        /// <summary>Adds up what each multiplier gives beyond 1.</summary>
        AdaptProduct = 2,
    }

    public AbstractEvaluator Evaluator => (AbstractEvaluator)Parameter;

    protected override IParameter CreateParameter() => type switch
    {
        Type.Sum => new SumEvaluator(Name),
        Type.Product => new ProductEvaluator(Name),
        _ => new AdaptProductEvaluator(Name),
    };

    protected override void DoBegin()
    {
        foreach (ParameterSelector selector in contributions)
            if (selector.Value is { } parameter) Evaluator.Add(parameter);
        base.DoBegin();
    }

    protected override void DoStop()
    {
        base.DoStop();
        Evaluator.RemoveAll();
    }
}
