using Engine;
using KZRA.Core.CallbackLists;
using Varrow.Idle;

namespace Varrow;

/// <summary>Costs a certain amount, whatever else is going on.</summary>
public sealed class SimpleSpendable(double cost, Currency currency) : ISpendable
{
    private readonly AlwaysMet _condition = new();

    public CallbackList<CurrencySpending> OnSpendSuccess { get; set; } = new();

    /// <summary>Raised with whether money was missing.</summary>
    public CallbackList<CurrencySpending, bool> OnSpendFail { get; set; } = new();

    public double Cost { get; private set; } = cost;

    public Currency Currency { get; private set; } = currency;

    public ICondition Constraint => _condition;

    /// <summary>Where the purchase says by itself that money is missing; null if it does not.</summary>
    public Func<CurrencySpending, Vector3>? TooltipPosition { get; set; }

    public void ChangeCost(double amount)
    {
        Cost = amount;
        _condition.InvokeChanged();
    }

    public void ChangeCurrency(Currency currency)
    {
        Currency = currency;
        _condition.InvokeChanged();
    }

    public void OnSpent(CurrencySpending view) => OnSpendSuccess.Invoke(view);

    public void OnSpendFailed(CurrencySpending view, bool balanceShort)
    {
        if (balanceShort && TooltipPosition != null) MissingMoney.Tell(Currency, TooltipPosition(view));
        OnSpendFail.Invoke(view, balanceShort);
    }

    /// <summary>Only tells that cost or currency have changed.</summary>
    private sealed class AlwaysMet : ICondition
    {
        public CallbackList Changed { get; set; } = new();

        public bool Meets => true;

        public string? Description => null;

        public void InvokeChanged() => Changed.Invoke();

        public void Setup() { }

        public void TearDown() { }
    }
}
