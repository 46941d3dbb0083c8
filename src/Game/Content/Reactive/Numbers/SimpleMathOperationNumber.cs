/*
 * Applies an operator to two numbers, again whenever either changes, and tells listeners only if
 * the result differs.
 */
using KZRA.Core;

namespace GameFrameworkV1;

/// <summary>Made of two numbers.</summary>
public sealed class SimpleMathOperationNumber : StoredNumber
{
    private readonly INumber _a, _b;
    private readonly MathOperator _mathOperator;

    public SimpleMathOperationNumber(INumber a, MathOperator mathOperator, INumber b)
    {
        (_a, _mathOperator, _b) = (a, mathOperator, b);
        a.OnValueChanged += Calculate;
        b.OnValueChanged += Calculate;
        Calculate();
    }

    /// <summary>
    /// Leaves both operands undisposed; the last result stays readable but no longer follows them.
    /// </summary>
    public override void Dispose()
    {
        _a.OnValueChanged -= Calculate;
        _b.OnValueChanged -= Calculate;
    }

    private void Calculate() => Store(_mathOperator.Calculate(_a.Value, _b.Value));
}
