namespace Varrow.Idle;

/// <summary>Adds up what each multiplier gives beyond 1, so that two doublings make three. What is below 1 does not count.</summary>
public sealed class AdaptProductEvaluator(string name = "") : AbstractEvaluator(name)
{
    public override string LongDescription => Describe("SUM");

    protected override double Evaluate(List<IParameter> members, double last)
    {
        double factor = 1;
        foreach (IParameter member in members) factor += Math.Max(member.Value - 1, 0);
        return factor;
    }
}
