using Varrow.Idle;

namespace GameFrameworkV1;

public static class CurrencyTypeHelper
{
    public static Currency ToCurrency(this CurrencyType_2025 type) => type switch
    {
        CurrencyType_2025.Gold => Currency.Gold,
        CurrencyType_2025.Diamond => Currency.Diamond,
        CurrencyType_2025.BizPoint => Currency.BizPoint,
        CurrencyType_2025.Reputation => Currency.Reputation,
        CurrencyType_2025.VillageCoin => Currency.VillageCoin,
        _ => Currency.None,
    };

    public static CurrencyType_2025 ToCurrency2025(this Currency currency) => currency switch
    {
        Currency.Gold => CurrencyType_2025.Gold,
        Currency.Diamond => CurrencyType_2025.Diamond,
        Currency.BizPoint => CurrencyType_2025.BizPoint,
        Currency.Reputation => CurrencyType_2025.Reputation,
        Currency.VillageCoin => CurrencyType_2025.VillageCoin,
        _ => CurrencyType_2025.None,
    };
}
