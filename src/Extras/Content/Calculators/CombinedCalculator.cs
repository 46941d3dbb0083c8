using KZRA.Core.CallbackLists;

namespace GameFrameworkV1;

/// <summary>A chain: each calculator gets what the one before has made.</summary>
public sealed class CombinedCalculator : ICombinedCalculator, IDisposable
{
    private readonly FollowedValues<ICalculator> _calculators;

    public CombinedCalculator(IEnumerable<ICalculator> calculators)
    {
        _calculators = new(() => OnCalculatorChanged?.Invoke());
        _calculators.Add(calculators);
    }

    public event Action? OnCalculatorChanged;

    public CallbackList<ICombinedCalculator> OnCalculatorListChanged { get; set; } = new();

    public IReadOnlyList<ICalculator> Calculators => _calculators;

    public double Calculate(double x)
    {
        foreach (ICalculator calculator in _calculators) x = calculator.Calculate(x);
        return x;
    }

    public void AddCalculator(ICalculator calculator) => AddCalculators([calculator]);

    public void RemoveCalculator(ICalculator calculator) => RemoveCalculators([calculator]);

    /// <summary>Passes over those that are there already.</summary>
    public void AddCalculators(IEnumerable<ICalculator> calculators)
    {
        if (_calculators.Add(calculators)) OnListChanged();
    }

    public void RemoveCalculators(IEnumerable<ICalculator> calculators)
    {
        if (_calculators.Remove(calculators)) OnListChanged();
    }

    public void Dispose() => _calculators.Clear();

    private void OnListChanged()
    {
        OnCalculatorListChanged.Invoke(this);
        OnCalculatorChanged?.Invoke();
    }
}
