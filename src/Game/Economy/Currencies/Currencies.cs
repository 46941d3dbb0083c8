using GameFrameworkV1;

namespace Varrow.Idle;

/// <summary>What the code knows of a currency.</summary>
/// <param name="Twin">What resources call it; none for those that only a live event has.</param>
/// <param name="Reward">What gives it.</param>
public sealed record CurrencyRow(Currency Currency, CurrencyType_2025 Twin, RewardType Reward);

/// <summary>All currencies of worlds, a row for each.</summary>
public static class Currencies
{
    public static IReadOnlyList<CurrencyRow> All { get; } =
    [
        new(Currency.Gold, CurrencyType_2025.Gold, RewardType.Cash),
        new(Currency.Diamond, CurrencyType_2025.Diamond, RewardType.Diamond),
        new(Currency.BizPoint, CurrencyType_2025.BizPoint, RewardType.BizPoint),
        new(Currency.Reputation, CurrencyType_2025.Reputation, RewardType.Reputation),
        new(Currency.VillageCoin, CurrencyType_2025.VillageCoin, RewardType.VillageCoin),
        new(Currency.EasterEgg_Old, CurrencyType_2025.None, RewardType.EasterEgg_Old),
        new(Currency.EasterEgg_2023, CurrencyType_2025.None, RewardType.EasterEgg_2023),
        new(Currency.HalloweenCandy, CurrencyType_2025.None, RewardType.HalloweenCandy),
        new(Currency.HalloweenPumpkin, CurrencyType_2025.None, RewardType.HalloweenPumpkin),
        new(Currency.XmasSnowflake, CurrencyType_2025.None, RewardType.XmasSnowflake),
        new(Currency.Xmas2023Token, CurrencyType_2025.None, RewardType.Xmas2023Token),
        new(Currency.Xmas2024Snowflake, CurrencyType_2025.None, RewardType.Xmas2024Snowflake),
    ];

    /// <summary>Null if the reward is none.</summary>
    public static CurrencyRow? Of(RewardType reward) => All.FirstOrDefault(row => row.Reward == reward);
}
