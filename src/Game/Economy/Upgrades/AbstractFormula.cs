using Engine;

namespace Varrow.Idle;

/// <summary>Makes a number of a level.</summary>
public abstract class AbstractFormula : AuthoredAsset
{
    public abstract double Evaluate(int n);
}
