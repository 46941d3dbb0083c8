namespace GameFrameworkV1;

public interface IResourceSpendable : ISpendable
{
    IResource Resource { get; }
    INumber SpendAmount { get; }
}

public static class ResourceSpendableExtensions
{
    /// <summary>How much of a currency is among the costs; null if there is none.</summary>
    public static INumber? FindAmount(this IEnumerable<ISpendable> costs, CurrencyType_2025 currency) => costs.OfType<IResourceSpendable>()
        .FirstOrDefault(cost => cost.Resource is ICurrency paid && paid.CurrencyType == currency)?.SpendAmount;
}
