namespace Varrow.Idle;

/// <summary>a + b · c^(n + d): every level multiplies.</summary>
public sealed class ExponentialFormula : AbstractFormula
{
    public double a;
    public double b = 1;
    public double c = 1.15;
    public double d;

    public override double Evaluate(int n) => a + b * Math.Pow(c, n + d);

    public override double AggregatedValue(int n0, int count) =>
        count <= 0 ? 0 : count * a + UpgradeUtils.GetBulkCost(b * Math.Pow(c, d), c, n0, count, 1);
}
