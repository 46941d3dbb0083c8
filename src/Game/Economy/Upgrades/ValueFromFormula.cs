using Engine;
using GameFrameworkV1;

namespace Varrow.Idle;

/// <summary>One number out of a formula.</summary>
public sealed class ValueFromFormula : AssetContentSaveless
{
    /// <summary>The first level.</summary>
    public int from;

    /// <summary>How many levels are added up; 0 for the first one's value.</summary>
    public int count;

    [Needed] public AbstractFormula formula = null!;

    public double Value() => count == 0 ? formula.Evaluate(from) : formula.AggregatedValue(from, count);
}
