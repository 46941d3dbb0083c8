using OstrelExtra.Composition;
using OstrelExtra.Debugging;

namespace OrderFever;

/// <summary>Brings stars without orders, and tells how Star week stands.</summary>
[DebugAutoItemClass]
public static class OrderFeverDebug
{
    private const string Group = "OrderFever 2024";

    private static OrderFeverManagerCSO? Manager => GameplayVariables.Instance.GetUniverse()?.MainWorld?.Compositions?.GetChild<OrderFeverManagerCSO>();

    [DebugAutoItem(Group, "Add Order Coin", DefaultValue = "100")]
    public static void OrderFeverAddOrderCoin(int orderCoin) => Manager?.CurrentInstance?.TryAddScore(orderCoin, new SimpleRewardSourceWithName("debug_tool"));

    [DebugAutoItem(Group, "Fetch Current")]
    public static void OrderFeverFetchCurrent() => Manager?.TryFetchEventInstance();

    [DebugAutoItem(Group, "Reset Current")]
    public static void OrderFeverResetCurrentEvent() => Manager?.CurrentInstance?.ResetEvent();

    [DebugAutoItem(Group, "Reset All")]
    public static void OrderFeverResetAll() => Manager?.ResetOrderFever();

    [DebugAutoItem(Group, "Log Detail")]
    public static void OrderFeverLogDetail() => Manager?.LogDetail();
}
