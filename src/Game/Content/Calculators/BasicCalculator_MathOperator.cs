using KZRA.Core;

namespace GameFrameworkV1;

/// <summary>Combines the number that it gets with one of its own.</summary>
public sealed class BasicCalculator_MathOperator : ICalculator, IDisposable
{
    private readonly MathOperator mathOperator;
    private readonly INumber yNumber;

    public BasicCalculator_MathOperator(MathOperator mathOperator, INumber yNumber)
    {
        (this.mathOperator, this.yNumber) = (mathOperator, yNumber);
        yNumber.OnValueChanged += OnNumberChanged;
    }

    public event Action? OnCalculatorChanged;

    public double Calculate(double x) => mathOperator.Calculate(x, yNumber.Value);

    public void Dispose() => yNumber.OnValueChanged -= OnNumberChanged;

    private void OnNumberChanged() => OnCalculatorChanged?.Invoke();
}
