using KZRA.Core.CallbackLists;

namespace DynamicBonuses;

/// <summary>What bonuses make of a value: flat + product * (1 + factors) * value. They stay with their owners.</summary>
public sealed class BonusCalculator : IBonusCalculator, IDisposable
{
    private readonly FollowedValues<IBonus> _bonuses;
    private CallbackList? _onCalculatorChanged;

    public BonusCalculator(params IBonus[] bonuses)
    {
        _bonuses = new(() => _onCalculatorChanged?.Invoke());
        _bonuses.Add(bonuses);
    }

    public event Action? OnCalculatorChanged
    {
        add => _onCalculatorChanged += value;
        remove => _onCalculatorChanged -= value;
    }

    public CallbackList<IBonusContainer> OnBonusesChanged { get; set; } = new();

    public IReadOnlyList<IBonus> Bonuses => _bonuses;

    public static double Calculate(double baseValue, IEnumerable<IBonus> bonuses)
    {
        double flat = 0, product = 1, factorSum = 0;
        foreach (IBonus bonus in bonuses)
        {
            BonusOperatorType type = bonus.BonusOperator;
            double value = bonus.Value;
            if (type == BonusOperatorType.FlatAdd) flat += value;
            else if (type == BonusOperatorType.Multiply) product *= value;
            else if (type == BonusOperatorType.FactorAdd_MinusOne) factorSum += value - 1;
            else if (type == BonusOperatorType.FactorAdd) factorSum += value;
        }
        return flat + product * ((1 + factorSum) * baseValue);
    }

    public double Calculate(double baseValue) => Calculate(baseValue, _bonuses);

    public void AddBonuses(IEnumerable<IBonus> bonuses)
    {
        if (_bonuses.Add(bonuses)) TellOfBonuses();
    }

    public void RemoveBonuses(IEnumerable<IBonus> bonuses)
    {
        if (_bonuses.Remove(bonuses)) TellOfBonuses();
    }

    public void ClearBonuses()
    {
        if (_bonuses.Count == 0) return;
        _bonuses.Clear();
        TellOfBonuses();
    }

    public void Dispose() => _bonuses.Clear();

    private void TellOfBonuses()
    {
        OnBonusesChanged.Invoke(this);
        _onCalculatorChanged?.Invoke();
    }
}
