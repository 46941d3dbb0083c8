using Engine;
using KZRA.Core.CallbackLists;

namespace Varrow.Idle;

/// <summary>Something to pay in one currency of a world. It listens to the world until whoever made it disposes it.</summary>
public abstract class CurrencyCost : IDisposable
{
    /// <param name="world">Without one there is no money.</param>
    protected CurrencyCost(World? world, Currency currency)
    {
        (World, Currency) = (world, currency);
        if (world.Exists()) world.OnCurrencyChanged += OnWorldCurrencyChanged;
    }

    public CallbackList<CurrencyCost> OnCostChanged { get; set; } = new();

    /// <summary>There is more or less money, perhaps in another currency.</summary>
    public CallbackList<CurrencyCost> OnHasChanged { get; set; } = new();

    public World? World { get; }

    public Currency Currency { get; }

    public abstract double Cost { get; }

    /// <summary>What the world has of the currency.</summary>
    public double GetHas() => World.OrNull()?.GetCurrency(Currency) ?? 0;

    /// <summary>Does not ask whether there is enough.</summary>
    public void SpendCurrency(double amount) => World.OrNull()?.SpendCurrency(Currency, amount);

    public virtual void Dispose()
    {
        if (World.Exists()) World.OnCurrencyChanged -= OnWorldCurrencyChanged;
    }

    protected void InvokeCostChanged() => OnCostChanged.Invoke(this);

    private void OnWorldCurrencyChanged(World world, Currency currency) => OnHasChanged.Invoke(this);
}

/// <summary>Never changes.</summary>
public sealed class FixedCurrencyCost(World? world, Currency currency, double cost) : CurrencyCost(world, currency)
{
    public override double Cost => cost;
}
