using Varrow.Idle;

/// <summary>A currency that worlds hold has changed.</summary>
public abstract class CurrencyAction : WorldAction, ICurrencyAction, IValueAction
{
    public Currency Currency { get; private set; }

    public double Amount { get; private set; }

    double IValueAction.ActionValue => Amount;

    protected static T Get<T>(World? world, Currency currency, double amount) where T : CurrencyAction, new()
    {
        T action = Get<T>(world);
        (action.Currency, action.Amount) = (currency, amount);
        return action;
    }
}

public sealed class CurrencyAddAction : CurrencyAction
{
    public static CurrencyAddAction GetReusable(World? world, Currency currency, double amount) =>
        Get<CurrencyAddAction>(world, currency, amount);
}

public sealed class CurrencySpendAction : CurrencyAction
{
    public static CurrencySpendAction GetReusable(World? world, Currency currency, double amount) =>
        Get<CurrencySpendAction>(world, currency, amount);
}
