namespace Varrow.Idle;

/// <summary>A sum that is 1 while there is nothing to add.</summary>
public sealed class SumStackEvaluator(string name = "") : SumEvaluator(name)
{
    protected override double Evaluate(List<IParameter> members, double last) => members.Count == 0 ? 1 : base.Evaluate(members, last);
}
