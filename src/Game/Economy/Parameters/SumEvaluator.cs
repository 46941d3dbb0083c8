namespace Varrow.Idle;

public class SumEvaluator(string name = "") : AbstractEvaluator(name)
{
    public override string LongDescription => Describe("SUM");

    protected override double Evaluate(List<IParameter> members, double last)
    {
        double sum = 0;
        foreach (IParameter member in members) sum += member.Value;
        return sum;
    }
}
