using Engine;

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
