using KZRA.Core.CallbackLists;

namespace GameFrameworkV1;

/// <summary>A calculator that is a content.</summary>
public abstract class AssetCalculator : AssetContentSaveless, ICalculator
{
    private CallbackList<ICalculator>? _onCalculatorChanged;

    public event Action<ICalculator>? OnCalculatorChanged
    {
        add => _onCalculatorChanged += value;
        remove => _onCalculatorChanged -= value;
    }

    public double Calculate(double x) => DoCalculate(x);

    protected abstract double DoCalculate(double x);

    protected void InvokeCalculatorChanged() => _onCalculatorChanged?.Invoke(this);
}
