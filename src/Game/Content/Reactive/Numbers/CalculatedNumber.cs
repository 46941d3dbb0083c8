/*
 * Recalculates whenever the base number or the calculator reports a change, and tells listeners
 * only if the result differs.
 */
namespace GameFrameworkV1;

/// <summary>What a calculator makes of another number.</summary>
public sealed class CalculatedNumber : StoredNumber
{
    private readonly INumber _baseNumber;
    private readonly ICalculator _calculator;

    public CalculatedNumber(INumber baseNumber, ICalculator calculator)
    {
        (_baseNumber, _calculator) = (baseNumber, calculator);
        baseNumber.OnValueChanged += Calculate;
        calculator.OnCalculatorChanged += Calculate;
        Calculate();
    }

    /// <summary>
    /// Ends the subscriptions only: both sources stay undisposed and the last result stays
    /// readable.
    /// </summary>
    public override void Dispose()
    {
        _baseNumber.OnValueChanged -= Calculate;
        _calculator.OnCalculatorChanged -= Calculate;
    }

    private void Calculate() => Store(_calculator.Calculate(_baseNumber.Value));
}
