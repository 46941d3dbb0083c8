using Engine;
using GameFrameworkV1;

namespace Varrow.Idle;

/// <summary>Makes a number of a level: a price, a value, a chance.</summary>
public abstract class AbstractFormula : AuthoredAsset
{
    public abstract double Evaluate(int n);

    /// <summary>The sum over some levels: what they cost together.</summary>
    public virtual double AggregatedValue(int n0, int count)
    {
        double sum = 0;
        for (int i = 0; i < count; i++) sum += Evaluate(n0 + i);
        return sum;
    }
}

/// <summary>a + b · (n + c): every level gives as much more as the one before.</summary>
public sealed class LinearFormula : AbstractFormula
{
    public double a = 1;
    public double b = 1;
    public double c;

    public override double Evaluate(int n) => a + b * (n + c);
}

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

/// <summary>One number out of a formula.</summary>
public sealed class ValueFromFormula : AssetContentSaveless
{
    /// <summary>The first level that is read.</summary>
    public int from;

    /// <summary>How many levels are added up; 0 for the first one's value.</summary>
    public int count;

    [Needed] public AbstractFormula formula = null!;

    public double Value() => count == 0 ? formula.Evaluate(from) : formula.AggregatedValue(from, count);
}
