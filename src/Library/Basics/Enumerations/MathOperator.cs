namespace KZRA.Core;

public enum MathOperator
{
    Add = 1,
    Subtract = 2,
    Multiply = 3,
    Divide = 4,
    Power = 5,
    Modulus = 6,
    Max = 7,
    Min = 8,
}

public static class MathOperatorUtils
{
    /// <summary>The sign as formulas are written in code.</summary>
    public static char GetCodeChar(this MathOperator op) => op switch
    {
        MathOperator.Add => '+',
        MathOperator.Subtract => '-',
        MathOperator.Multiply => '*',
        MathOperator.Divide => '/',
        MathOperator.Power => '^',
        MathOperator.Modulus => '%',
        MathOperator.Max or MathOperator.Min => '?',
        _ => throw new ArgumentOutOfRangeException(nameof(op), op, null),
    };

    /// <summary>The sign as players read it.</summary>
    public static char GetDisplayChar(this MathOperator op) => op switch
    {
        MathOperator.Multiply => 'x',
        MathOperator.Divide => ':',
        _ => op.GetCodeChar(),
    };

    public static double Calculate(this MathOperator op, double v1, double v2) => op switch
    {
        MathOperator.Add => v1 + v2,
        MathOperator.Subtract => v1 - v2,
        MathOperator.Multiply => v1 * v2,
        MathOperator.Divide => v1 / v2,
        MathOperator.Power => Math.Pow(v1, v2),
        MathOperator.Modulus => v1 % v2,
        MathOperator.Max => Math.Max(v1, v2),
        MathOperator.Min => Math.Min(v1, v2),
        _ => throw new ArgumentOutOfRangeException(nameof(op), op, null),
    };
}
