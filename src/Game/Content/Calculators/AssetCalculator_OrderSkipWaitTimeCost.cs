namespace GameFrameworkV1;

/// <summary>The diamonds for not having to wait for an order: they grow ever more slowly with the seconds.</summary>
public sealed class AssetCalculator_OrderSkipWaitTimeCost : AssetCalculator
{
    private const float Base = 1.62f;

    protected override double DoCalculate(double x) => Math.Max(1, Math.Round(Math.Log(x, Base)));
}
