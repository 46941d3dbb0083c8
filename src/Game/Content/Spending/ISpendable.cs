using KZRA.Core.CallbackLists;
using KZRA.Supports.MVCxSpawner;

namespace GameFrameworkV1;

/// <summary>One thing that the player pays with.</summary>
public interface ISpendable : IDataWithPresenter
{
    CallbackList<ISpendable> OnSpent { get; set; }
    IBool IsSpendable { get; }

    /// <summary>Does not ask whether there is enough.</summary>
    void Spend();
}

public interface IResourceSpendable : ISpendable
{
    IResource Resource { get; }
    INumber SpendAmount { get; }
}

public static class ResourceSpendableExtensions
{
    /// <summary>What is paid in a currency; null if nothing is.</summary>
    public static IResourceSpendable? FindCost(this IReadOnlyList<ISpendable> costs, CurrencyType_2025 currency)
    {
        // Asked with every coin.
        for (int i = 0; i < costs.Count; i++)
            if (costs[i] is IResourceSpendable { Resource: ICurrency paid } cost && paid.CurrencyType == currency) return cost;
        return null;
    }

    /// <inheritdoc cref="FindCost"/>
    public static INumber? FindAmount(this IReadOnlyList<ISpendable> costs, CurrencyType_2025 currency) => costs.FindCost(currency)?.SpendAmount;
}
