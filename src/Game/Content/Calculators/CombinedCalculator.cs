namespace GameFrameworkV1;

/// <summary>A chain: each calculator gets what the one before has made.</summary>
public sealed class CombinedCalculator : ICombinedCalculator, IDisposable
{
    private readonly List<ICalculator> _calculators = [];

    public CombinedCalculator(IEnumerable<ICalculator> calculators)
    {
        foreach (ICalculator calculator in calculators) Append(calculator);
    }

    public event Action? OnCalculatorChanged;

    public event Action<ICombinedCalculator>? OnCalculatorListChanged;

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
        int count = _calculators.Count;
        foreach (ICalculator calculator in calculators)
            if (!_calculators.Contains(calculator)) Append(calculator);
        if (_calculators.Count != count) OnListChanged();
    }

    public void RemoveCalculators(IEnumerable<ICalculator> calculators)
    {
        int count = _calculators.Count;
        foreach (ICalculator calculator in calculators)
            if (_calculators.Remove(calculator)) calculator.OnCalculatorChanged -= OnMemberChanged;
        if (_calculators.Count != count) OnListChanged();
    }

    public void Dispose()
    {
        foreach (ICalculator calculator in _calculators) calculator.OnCalculatorChanged -= OnMemberChanged;
        _calculators.Clear();
    }

    private void Append(ICalculator calculator)
    {
        _calculators.Add(calculator);
        calculator.OnCalculatorChanged += OnMemberChanged;
    }

    private void OnListChanged()
    {
        OnCalculatorListChanged?.Invoke(this);
        OnCalculatorChanged?.Invoke();
    }

    private void OnMemberChanged() => OnCalculatorChanged?.Invoke();
}
