using KZRA.Core.CallbackLists;

namespace GameFrameworkV1;

/// <summary>A calculator made of others that come and go.</summary>
public interface ICombinedCalculator : ICalculator
{
    CallbackList<ICombinedCalculator> OnCalculatorListChanged { get; set; }
    IReadOnlyList<ICalculator> Calculators { get; }
    void AddCalculators(IEnumerable<ICalculator> calculators);
    void RemoveCalculators(IEnumerable<ICalculator> calculators);
    void AddCalculator(ICalculator calculator);
    void RemoveCalculator(ICalculator calculator);
}
