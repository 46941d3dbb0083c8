namespace GameFrameworkV1;

/// <summary>Makes a number of a number, and tells when it would make another.</summary>
public interface ICalculator
{
    event Action OnCalculatorChanged;
    double Calculate(double x);
}
