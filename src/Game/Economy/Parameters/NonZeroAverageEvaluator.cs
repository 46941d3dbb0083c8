namespace Varrow.Idle;

/// <summary>The average of all that are not 0.</summary>
public sealed class NonZeroAverageEvaluator(string name = "") : AbstractEvaluator(name)
{
    protected override double Evaluate(List<IParameter> members, double last)
    {
        double sum = 0;
        int count = 0;
        foreach (IParameter member in members)
        {
            if (member.Value is not (var given and not 0)) continue;
            sum += given;
            count++;
        }
        return count == 0 ? 0 : sum / count;
    }
}
