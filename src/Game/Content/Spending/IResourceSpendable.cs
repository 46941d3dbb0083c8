namespace GameFrameworkV1;

public interface IResourceSpendable : ISpendable
{
    IResource Resource { get; }
    INumber SpendAmount { get; }
}

public static class ResourceSpendableExtensions
{
    /// <summary>What is paid in a currency; null if nothing is.</summary>
    public static IResourceSpendable? FindCost(this IEnumerable<ISpendable> costs, CurrencyType_2025 currency) =>
        costs.OfType<IResourceSpendable>().FirstOrDefault(cost => cost.Resource is ICurrency paid && paid.CurrencyType == currency);

    /// <inheritdoc cref="FindCost"/>
    public static INumber? FindAmount(this IEnumerable<ISpendable> costs, CurrencyType_2025 currency) => costs.FindCost(currency)?.SpendAmount;
}
