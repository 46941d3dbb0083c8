using Brackwen;
using Brackwen.StatisticsFeature;
using Engine;
using GameFrameworkV1;

namespace Varrow.Idle;

/// <summary>All that the code knows of a currency that worlds hold.</summary>
/// <param name="Twin">What resources call it; none for those that only a live event has.</param>
/// <param name="Reward">What gives it.</param>
/// <param name="Report">What reports call it.</param>
public sealed record CurrencyRow(Currency Currency, CurrencyType_2025 Twin, RewardType Reward, string Report)
{
    /// <summary>Finds the currency among the contents of a world.</summary>
    public Func<WorldContentReferencing, CurrencyResourceFromWorld?>? Field { get; init; }

    /// <summary>Tells that there is more or less of it.</summary>
    public EventType News { get; init; } = EventType.CustomCurrencyChanged;

    /// <summary>Counts all that was ever won. Null if nobody does.</summary>
    public Action<WorldStatistics, double>? Earned { get; init; }

    /// <inheritdoc cref="Earned"/>
    public Action<WorldStatistics, double>? Spent { get; init; }

    /// <summary>The header shows the currency from the start, in the order of the rows.</summary>
    public bool IsInHeader { get; init; }
}

/// <summary>A row for each currency that worlds hold. One that is a content of its own, such as gears, needs none.</summary>
public static class Currencies
{
    public static IReadOnlyList<CurrencyRow> All { get; } =
    [
        new(Currency.Gold, CurrencyType_2025.Gold, RewardType.Cash, "unknown")
        {
            Field = static world => world.CurrencyCash, News = EventType.GoldChanged, IsInHeader = true,
            Earned = static (counts, value) => counts.OnEarnCash(value),
        },
        new(Currency.Diamond, CurrencyType_2025.Diamond, RewardType.Diamond, "diamond")
        {
            Field = static world => world.CurrencyDiamond, News = EventType.DiamondChanged, IsInHeader = true,
            Earned = static (counts, value) => counts.OnEarnDiamond(value), Spent = static (counts, value) => counts.OnSpendDiamond(value),
        },
        new(Currency.BizPoint, CurrencyType_2025.BizPoint, RewardType.BizPoint, "biz")
        {
            Field = static world => world.CurrencyBizpoint, News = EventType.BizPointChanged, IsInHeader = true,
            Earned = static (counts, value) => counts.OnEarnBizPoint(value), Spent = static (counts, value) => counts.OnSpendBizPoint(value),
        },
        new(Currency.Reputation, CurrencyType_2025.Reputation, RewardType.Reputation, "reputation")
        {
            Field = static world => world.CurrencyReputation, News = EventType.ReputationChanged, IsInHeader = true,
            Earned = static (counts, value) => counts.OnEarnReputation(value), Spent = static (counts, value) => counts.OnSpendReputation(value),
        },
        new(Currency.VillageCoin, CurrencyType_2025.VillageCoin, RewardType.VillageCoin, "villagecoin")
        {
            Field = static world => world.CurrencyVillageCoin, News = EventType.VillageCoinChanged,
            Earned = static (counts, value) => counts.OnEarnVillageCoin(value), Spent = static (counts, value) => counts.OnSpendVillageCoin(value),
        },
        new(Currency.EasterEgg_Old, CurrencyType_2025.None, RewardType.EasterEgg_Old, "easteregg"),
        new(Currency.EasterEgg_2023, CurrencyType_2025.None, RewardType.EasterEgg_2023, "unknown"),
        new(Currency.HalloweenCandy, CurrencyType_2025.None, RewardType.HalloweenCandy, "halloweencandy"),
        new(Currency.HalloweenPumpkin, CurrencyType_2025.None, RewardType.HalloweenPumpkin, "halloweenpumpkin"),
        new(Currency.XmasSnowflake, CurrencyType_2025.None, RewardType.XmasSnowflake, "unknown"),
        new(Currency.Xmas2023Token, CurrencyType_2025.None, RewardType.Xmas2023Token, "xmas2023token"),
        new(Currency.Xmas2024Snowflake, CurrencyType_2025.None, RewardType.Xmas2024Snowflake, "xmas2024snowflake"),
    ];

    [RunState] private static readonly Dictionary<Currency, BridgeNumber> AmountsHere = [];
    private static readonly Dictionary<Currency, CurrencyRow> ByCurrency = All.ToDictionary(static row => row.Currency);
    private static readonly Dictionary<RewardType, CurrencyRow> ByReward = All.ToDictionary(static row => row.Reward);

    /// <summary>What the header shows from the start. Contents of their own follow the currencies of worlds.</summary>
    public static IEnumerable<CurrencyType_2025> InHeader => All.Where(static row => row.IsInHeader).Select(static row => row.Twin)
        .Concat(Enum.GetValues<CurrencyType_2025>().Except(All.Select(static row => row.Twin)));

    /// <summary>How much the world has that the player sees, whichever that is.</summary>
    public static INumber AmountHere(Currency currency) =>
        AmountsHere.TryGetValue(currency, out BridgeNumber? here) ? here : AmountsHere[currency] = FollowPlayer(currency);

    /// <summary>Null for none.</summary>
    public static CurrencyRow? Of(Currency currency) => ByCurrency.GetValueOrDefault(currency);

    /// <summary>Null if the reward is none.</summary>
    public static CurrencyRow? Of(RewardType reward) => ByReward.GetValueOrDefault(reward);

    private static BridgeNumber FollowPlayer(Currency currency)
    {
        BridgeNumber amount = new();
        GameplayVariables.Instance.OnActiveWorldChanged += Connect;
        Connect();
        return amount;

        void Connect() => amount.Connect(World.Shown?.AmountOf(currency));
    }
}
