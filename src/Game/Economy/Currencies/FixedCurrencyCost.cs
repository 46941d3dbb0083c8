namespace Varrow.Idle;

/// <summary>Never changes.</summary>
public sealed class FixedCurrencyCost(World? world, Currency currency, double cost) : CurrencyCost(world, currency)
{
    public override double Cost => cost;
}
