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
