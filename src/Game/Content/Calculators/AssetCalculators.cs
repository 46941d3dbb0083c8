namespace GameFrameworkV1;

/// <summary>A calculator that is a content.</summary>
public abstract class AssetCalculator : AssetContentSaveless, ICalculator
{
    public event Action? OnCalculatorChanged;

    public double Calculate(double x) => DoCalculate(x);

    protected abstract double DoCalculate(double x);

    protected void InvokeCalculatorChanged() => OnCalculatorChanged?.Invoke();
}

/// <summary>The diamonds for not having to wait for an order: they grow ever more slowly with the seconds.</summary>
public sealed class AssetCalculator_OrderSkipWaitTimeCost : AssetCalculator
{
    private const float Base = 1.62f;

    public static double GetDiamonds(double seconds) => Math.Max(1, Math.Round(Math.Log(Math.Max(1, seconds), Base)));

    protected override double DoCalculate(double x) => GetDiamonds(x);
}
