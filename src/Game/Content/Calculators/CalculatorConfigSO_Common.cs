/*
 * Puts a CalculatorConfig_Common into an asset. The first Calculate builds the calculator and
 * keeps it, so a mode changed afterwards does not swap it.
 */
using Engine;

namespace GameFrameworkV1;

/// <summary>A calculator that several contents share.</summary>
public sealed class CalculatorConfigSO_Common : AuthoredAsset, ICalculator
{
    public CalculatorConfig_Common config = new();

    private ICalculator? _calculator;

    public event Action? OnCalculatorChanged { add { } remove { } }

    public double Calculate(double x) => (_calculator ??= config.CreateCalculator())!.Calculate(x);
}
