namespace GameFrameworkV1;

/// <inheritdoc cref="AssetCalculator_StepValues"/>
public sealed class BasicCalculator_StepValues(IReadOnlyList<double> stepValues) : ICalculator
{
    public event Action? OnCalculatorChanged { add { } remove { } }

    public double Calculate(double x) => Find(stepValues, x);

    internal static double Find(IReadOnlyList<double> stepValues, double x) => stepValues[(int)Math.Clamp(x, 0, stepValues.Count - 1)];
}
