namespace Varrow.Idle;

/// <summary>The numbers stand in save files.</summary>
public enum Currency
{
    None = -1,
    Gold = 1,
    Diamond = 2,
    BizPoint = 16,
    Reputation = 32,
    VillageCoin = 64,
    EasterEgg_Old = 128,
    EasterEgg_2023 = 129,
    HalloweenCandy = 200,
    HalloweenPumpkin = 201,
    XmasSnowflake = 210,
    Xmas2023Token = 211,
    Xmas2024Snowflake = 212,
}

/// <summary>A price, or a gain.</summary>
public struct CurrencyAmount(Currency currency, double amount)
{
    public Currency currency = currency;
    public double amount = amount;
}
