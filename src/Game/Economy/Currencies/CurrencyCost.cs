using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;

namespace Varrow.Idle;

/// <summary>Something to pay in one currency of a world. It follows what there is of it until whoever made it disposes it.</summary>
public abstract class CurrencyCost : IDisposable
{
    private readonly INumber? _has;

    /// <param name="world">Without one there is no money.</param>
    protected CurrencyCost(World? world, Currency currency)
    {
        (World, Currency, _has) = (world, currency, world.OrNull()?.AmountOf(currency));
        _has.Follow(InvokeHasChanged);
    }

    public CallbackList<CurrencyCost> OnCostChanged { get; set; } = new();

    /// <summary>There is more or less money.</summary>
    public CallbackList<CurrencyCost> OnHasChanged { get; set; } = new();

    public World? World { get; }

    public Currency Currency { get; }

    public abstract double Cost { get; }

    /// <summary>What the world has of the currency.</summary>
    public double GetHas() => _has?.Value ?? 0;

    /// <summary>Does not ask whether there is enough.</summary>
    public void SpendCurrency(double amount) => World.OrNull()?.SpendCurrency(Currency, amount);

    public virtual void Dispose() => _has.Follow(InvokeHasChanged, false);

    protected void InvokeCostChanged() => OnCostChanged.Invoke(this);

    private void InvokeHasChanged() => OnHasChanged.Invoke(this);
}

/// <summary>Never changes.</summary>
public sealed class FixedCurrencyCost(World? world, Currency currency, double cost) : CurrencyCost(world, currency)
{
    public override double Cost => cost;
}
