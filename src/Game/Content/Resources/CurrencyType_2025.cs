using Varrow.Idle;

namespace GameFrameworkV1;

/// <summary>Names the currencies of resources; <see cref="Varrow.Idle.Currency"/> those of worlds.</summary>
public enum CurrencyType_2025
{
    None = 0,
    Gold = 10,
    Diamond = 20,
    BizPoint = 30,
    Reputation = 40,
    VillageCoin = 50,
    Gear = 60,
}

public static class CurrencyTypeHelper
{
    public static Currency ToCurrency(this CurrencyType_2025 type)
    {
        foreach (CurrencyRow row in Currencies.All)
            if (row.Twin == type && type != CurrencyType_2025.None) return row.Currency;
        return Currency.None;
    }

    public static CurrencyType_2025 ToCurrency2025(this Currency currency) => Currencies.Of(currency)?.Twin ?? CurrencyType_2025.None;
}
