/*
 * Runs a number through a list of calculators in order and passes on their news of change. Append
 * and the removing methods keep one subscription to OnMemberChanged for each place in the list, so
 * a change in a member reaches whoever listens to the chain. Changes to the list go through
 * OnListChanged, which tells of the list and then of the value.
 */
using KZRA.Core.CallbackLists;

namespace GameFrameworkV1;

/// <summary>A chain: each calculator gets what the one before has made.</summary>
public sealed class CombinedCalculator : ICombinedCalculator, IDisposable
{
    private readonly List<ICalculator> calculators = [];

    public CombinedCalculator(IEnumerable<ICalculator> calculators)
    {
        // Goes round the check for duplicates in AddCalculators: a calculator given twice here
        // works twice.
        foreach (ICalculator calculator in calculators) Append(calculator);
    }

    public event Action? OnCalculatorChanged;

    public CallbackList<ICombinedCalculator> OnCalculatorListChanged { get; set; } = new();

    public IReadOnlyList<ICalculator> Calculators => calculators;

    public double Calculate(double x)
    {
        // Order counts: for 2, "add 3" then "times 4" gives 20, the other way round 11. An empty
        // chain gives x back.
        foreach (ICalculator calculator in calculators) x = calculator.Calculate(x);
        return x;
    }

    public void AddCalculator(ICalculator calculator) => AddCalculators([calculator]);

    public void RemoveCalculator(ICalculator calculator) => RemoveCalculators([calculator]);

    /// <summary>Passes over those that are there already.</summary>
    public void AddCalculators(IEnumerable<ICalculator> calculators)
    {
        int count = this.calculators.Count;
        foreach (ICalculator calculator in calculators)
            if (!this.calculators.Contains(calculator)) Append(calculator);
        // One piece of news for the whole batch, and none if nothing was new.
        if (this.calculators.Count != count) OnListChanged();
    }

    public void RemoveCalculators(IEnumerable<ICalculator> calculators)
    {
        int count = this.calculators.Count;
        // Takes out the first match only, with one subscription. Do not pass the live Calculators
        // list, since removing while it is enumerated throws.
        foreach (ICalculator calculator in calculators)
            if (this.calculators.Remove(calculator)) calculator.OnCalculatorChanged -= OnMemberChanged;
        if (this.calculators.Count != count) OnListChanged();
    }

    public void Dispose()
    {
        // Members may outlive the chain, and their events would keep it reachable. Nobody is told
        // of the emptying.
        foreach (ICalculator calculator in calculators) calculator.OnCalculatorChanged -= OnMemberChanged;
        calculators.Clear();
    }

    private void Append(ICalculator calculator)
    {
        calculators.Add(calculator);
        calculator.OnCalculatorChanged += OnMemberChanged;
    }

    private void OnListChanged()
    {
        OnCalculatorListChanged.Invoke(this);
        OnCalculatorChanged?.Invoke();
    }

    private void OnMemberChanged() => OnCalculatorChanged?.Invoke();
}
