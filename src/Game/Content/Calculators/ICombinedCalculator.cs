namespace GameFrameworkV1;

/// <summary>A calculator made of others that come and go.</summary>
public interface ICombinedCalculator : ICalculator
{
    event Action<ICombinedCalculator> OnCalculatorListChanged;
    IReadOnlyList<ICalculator> Calculators { get; }
    void AddCalculators(IEnumerable<ICalculator> calculators);
    void RemoveCalculators(IEnumerable<ICalculator> calculators);
    void AddCalculator(ICalculator calculator);
    void RemoveCalculator(ICalculator calculator);
}
