/*
 * Comparison operators as values, which can be applied to two numbers or written as text. Both
 * methods match one exact member, so a combination such as Greater | Equal, which is 5, hits no
 * arm: it compares as false and is written as a placeholder.
 */
using System.Numerics;

namespace OstrelExtra;

/// <summary>How two numbers stand to each other.</summary>
[Flags]
public enum ComparisonOperator
{
    Equal = 1,
    NotEqual = 2,
    Greater = 4,
    GEqual = 8,
    Less = 16,
    LEqual = 32,
}

public static class ComparisionOperatorUtils
{
    /// <summary>False for anything but a single operator.</summary>
    public static bool IsTrue<T>(this ComparisonOperator comp, T a, T b) where T : IComparisonOperators<T, T, bool> => comp switch
    {
        // The type's own operators decide, so with a floating-point NaN on either side only
        // NotEqual is true.
        ComparisonOperator.Equal => a == b,
        ComparisonOperator.NotEqual => a != b,
        ComparisonOperator.Greater => a > b,
        ComparisonOperator.GEqual => a >= b,
        ComparisonOperator.Less => a < b,
        ComparisonOperator.LEqual => a <= b,
        _ => false,
    };

    public static string OperatorString(this ComparisonOperator t) => t switch
    {
        ComparisonOperator.Equal => "=",
        ComparisonOperator.NotEqual => "!=",
        ComparisonOperator.Greater => ">",
        ComparisonOperator.GEqual => ">=",
        ComparisonOperator.Less => "<",
        ComparisonOperator.LEqual => "<=",
        _ => "_?_",
    };
}
