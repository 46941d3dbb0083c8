namespace Varrow.Idle;

/// <summary>The sum of 1 divided by each.</summary>
public sealed class SumInversedEvaluator(string name = "") : AbstractEvaluator(name)
{
    public override string LongDescription => Describe("SUM_INVERSED");

    protected override double Evaluate(List<IParameter> members, double last)
    {
        double sum = 0;
        foreach (IParameter member in members) sum += 1 / member.Value;
        return sum;
    }
}
