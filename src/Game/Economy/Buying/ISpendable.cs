using Varrow.Idle;

namespace Varrow;

/// <summary>Something that costs an amount of one currency.</summary>
public interface ISpendable
{
    /// <summary>Must be met, however rich the player is.</summary>
    ICondition? Constraint { get; }

    double Cost { get; }

    Currency Currency { get; }

    void OnSpent(CurrencySpending view);

    /// <param name="balanceShort">Money was missing; otherwise the constraint kept the player from it.</param>
    void OnSpendFailed(CurrencySpending view, bool balanceShort);
}
