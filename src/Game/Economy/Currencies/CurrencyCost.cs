using GameFrameworkV1;
using KZRA.Core.CallbackLists;

namespace Varrow.Idle;

/// <summary>What is asked in one currency, and what there is of it.</summary>
public interface ICurrencyCost
{
    Currency Currency { get; }

    double Cost { get; }

    double GetHas();
}

public static class CurrencyCosts
{
    /// <summary>The first currency that does not suffice for all that it has to pay. Null if everything can be paid.</summary>
    /// <param name="amount">How many times the costs are to be paid.</param>
    public static Currency? FindMissing(this IEnumerable<ICurrencyCost> costs, int amount = 1) => costs.GroupBy(static cost => cost.Currency)
        .FirstOrDefault(same => same.Sum(static cost => cost.Cost) * amount > same.First().GetHas())?.Key;
}

/// <summary>Something to pay in one currency of a world. It follows what there is of it until whoever made it disposes it.</summary>
public abstract class CurrencyCost : ICurrencyCost, IDisposable
{
    private readonly INumber? _has;

    /// <param name="world">Without one there is no money.</param>
    protected CurrencyCost(World? world, Currency currency)
    {
        (World, Currency, _has) = (world, currency, world?.AmountOf(currency));
        _has.Follow(InvokeHasChanged);
    }

    public CallbackList<CurrencyCost> OnCostChanged { get; set; } = new();

    /// <summary>Raised when the player has more or less money than before.</summary>
    public CallbackList<CurrencyCost> OnHasChanged { get; set; } = new();

    public World? World { get; }

    public Currency Currency { get; }

    public abstract double Cost { get; }

    /// <summary>What the world has of the currency.</summary>
    public double GetHas() => _has?.Value ?? 0;

    /// <summary>Does not ask whether there is enough.</summary>
    public void SpendCurrency(double amount) => World?.SpendCurrency(Currency, amount);

    public virtual void Dispose() => _has.Follow(InvokeHasChanged, false);

    protected void InvokeCostChanged() => OnCostChanged.Invoke(this);

    private void InvokeHasChanged() => OnHasChanged.Invoke(this);
}

/// <summary>Never changes.</summary>
public sealed class FixedCurrencyCost(World? world, Currency currency, double cost) : CurrencyCost(world, currency)
{
    public override double Cost => cost;
}
