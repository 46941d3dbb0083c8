namespace Varrow.Idle;

/// <param name="defaultValue">The result while there are no members.</param>
public sealed class MaxEvaluator(string name, double defaultValue) : AbstractEvaluator(name)
{
    public MaxEvaluator(string name = "") : this(name, double.MinValue) { }

    public override string LongDescription => Describe("MAX");

    protected override double Evaluate(List<IParameter> members, double last)
    {
        if (members.Count == 0) return defaultValue;
        double greatest = double.MinValue;
        foreach (IParameter member in members)
            if (member.Value is var value && value > greatest) greatest = value;
        return greatest;
    }
}
