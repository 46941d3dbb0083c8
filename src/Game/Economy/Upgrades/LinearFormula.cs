namespace Varrow.Idle;

/// <summary>a + b · (n + c): every level gives as much more as the one before.</summary>
public sealed class LinearFormula : AbstractFormula
{
    public double a = 1;
    public double b = 1;
    public double c;

    public override double Evaluate(int n) => a + b * (n + c);
}
