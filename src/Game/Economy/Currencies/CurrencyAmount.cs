namespace Varrow.Idle;

/// <summary>A price, or a gain.</summary>
public struct CurrencyAmount(Currency currency, double amount)
{
    public Currency currency = currency;
    public double amount = amount;
}
