namespace Varrow.Idle;

/// <summary>A list with the value of every level from 0 on. The last one holds for all that follow.</summary>
public sealed class ArrayValueFormula : AbstractFormula
{
    public List<double> values = [];

    public override double Evaluate(int n) => values.Count == 0 ? 0 : values[Math.Clamp(n, 0, values.Count - 1)];
}
