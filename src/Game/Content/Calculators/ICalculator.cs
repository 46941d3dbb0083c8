namespace GameFrameworkV1;

/// <summary>Makes a number of a number, and tells when it would make another.</summary>
public interface ICalculator : IReactive
{
    event Action OnCalculatorChanged;

    event Action IReactive.OnValueChanged
    {
        add => OnCalculatorChanged += value;
        remove => OnCalculatorChanged -= value;
    }

    double Calculate(double x);
}
