namespace Varrow.Idle;

public sealed class AverageEvaluator(string name = "") : AbstractEvaluator(name)
{
    protected override double Evaluate(List<IParameter> members, double last)
    {
        double sum = 0;
        foreach (IParameter member in members) sum += member.Value;
        return members.Count == 0 ? 0 : sum / members.Count;
    }
}
