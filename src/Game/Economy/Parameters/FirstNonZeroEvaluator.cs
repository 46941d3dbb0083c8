namespace Varrow.Idle;

/// <summary>The first that is not 0. If none is, the last result stays.</summary>
public sealed class FirstNonZeroEvaluator(string name = "") : AbstractEvaluator(name)
{
    protected override double Evaluate(List<IParameter> members, double last)
    {
        foreach (IParameter member in members)
            if (member.Value is var value and not 0) return value;
        return last;
    }
}
