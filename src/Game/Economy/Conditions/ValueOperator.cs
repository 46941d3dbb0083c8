namespace Varrow;

/// <summary>One side of a comparison: how, and with what.</summary>
public struct ValueOperator(ValueOperator.Operator op, double value)
{
    public enum Operator
    {
        Greater = 0,
        GEqual = 1,
        Equal = 2,
        Less = 3,
        LEqual = 4,
        NotEqual = 5,
    }

    private const double Tolerance = 0.001;

    public Operator op = op;
    public double value = value;

    public readonly bool Meets(double v) => op switch
    {
        Operator.Greater => v > value,
        Operator.GEqual => v >= value,
        Operator.Equal => Math.Abs(v - value) < Tolerance,
        Operator.Less => v < value,
        Operator.LEqual => v <= value,
        Operator.NotEqual => Math.Abs(v - value) > Tolerance,
        _ => throw new ArgumentOutOfRangeException(nameof(op), op, null),
    };
}
