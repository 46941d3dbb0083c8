namespace GameFrameworkV1;

/// <summary>A calculator that is a content.</summary>
public abstract class AssetCalculator : AssetContentSaveless, ICalculator
{
    public event Action? OnCalculatorChanged;

    public double Calculate(double x) => DoCalculate(x);

    protected abstract double DoCalculate(double x);

    protected void InvokeCalculatorChanged() => OnCalculatorChanged?.Invoke();
}
