/*
 * Gives developers debug items that start, score, reset and log the event of the main world. Each
 * item looks the manager up anew through Manager, so none holds on to a world that is gone, and
 * without a manager nothing happens.
 */
using GenericEvent;
using OstrelExtra.Composition;
using OstrelExtra.Debugging;
using Varrow.Idle;

namespace OrderFever;

/// <summary>For developers: Star week at once, in every state.</summary>
[DebugAutoItemClass]
public static class OrderFeverDebug
{
    private const string Group = "OrderFever 2024";

    private static OrderFeverManagerCSO? Manager => World.Main?.Compositions.GetChild<OrderFeverManagerCSO>();

    /// <summary>Begins the player's first Star week, whatever the player has reached.</summary>
    [DebugAutoItem(Group, "Begin Start Event")]
    public static void OrderFeverBeginStartEvent()
    {
        // One completed event is enough to make the pattern fail, and then nothing is fetched.
        if (Manager is { CompletedEventCount: 0 } manager) manager.TryFetchEventInstance();
    }

    [DebugAutoItem(Group, "Add Order Coin", DefaultValue = "100")]
    public static void OrderFeverAddOrderCoin(int orderCoin) => Manager?.CurrentInstance?.TryAddScore(orderCoin, new SimpleRewardSourceWithName("debug_tool"));

    [DebugAutoItem(Group, "Fetch Current")]
    public static void OrderFeverFetchCurrent()
    {
        // Without a manager the pattern fails too, so the first branch runs and does nothing. The
        // message needs a manager whose condition is not met.
        if (Manager is not { available.Meets: false }) Manager?.TryFetchEventInstance();
        else Logger.Log<OrderFeverManagerCSO>("Quick Start Event or Complete 5 orders first!");
    }

    [DebugAutoItem(Group, "Reset Current")]
    public static void OrderFeverResetCurrentEvent() => Manager?.CurrentInstance?.ResetEvent();

    [DebugAutoItem(Group, "Reset All")]
    public static void OrderFeverResetAll() => Manager?.ResetOrderFever();

    [DebugAutoItem(Group, "Log Detail")]
    public static void OrderFeverLogDetail() => Manager?.LogDetail();
}
