namespace Varrow.Idle;

/// <param name="defaultValue">The result while there are no members.</param>
public sealed class MinEvaluator(string name, double defaultValue) : AbstractEvaluator(name)
{
    public MinEvaluator(string name = "") : this(name, double.MaxValue) { }

    public override string LongDescription => Describe("MIN");

    protected override double Evaluate(List<IParameter> members, double last)
    {
        if (members.Count == 0) return defaultValue;
        double least = double.MaxValue;
        foreach (IParameter member in members)
            if (member.Value is var value && value < least) least = value;
        return least;
    }
}
