/*
 * Debug commands for the orders of the shown world. The two renewing commands need an OrderManager
 * and go through Classic, while the two reports build their lines in separate iterators and join
 * them into a single log entry. Without a world the reports contain only their heading.
 */
using Engine;
using OstrelExtra.Debugging;
using Varrow.Idle;

namespace Brackwen.OrderFeature;

/// <summary>For developers: hurries the orders of the world where the player is, and writes them to the log.</summary>
[DebugAutoItemClass]
public static class OrderDebugGUI
{
    private static IOrderManager? Manager => World.Shown?.OrderManager;

    /// <summary>
    /// A missing world ends in this exception as well, since the cast then yields null.
    /// </summary>
    private static OrderManager Classic => Manager as OrderManager ?? throw new InvalidOperationException("This world has another kind of orders.");

    [DebugAutoItem("Order", "Renew orders")]
    public static void RenewOrders() => Classic.RenewOrders();

    [DebugAutoItem("Order", "Renew auto order")]
    public static void RenewAutoOrders() => Classic.RenewAutoOrder();

    [DebugAutoItem("Order", "Print order details")]
    public static void PrintOrderDetails() => Log.Info("OrderDetails:\n" + string.Join('\n', GetOrderDetailLines()));

    /// <summary>
    /// The stock comes from an OrderMarket created for this one call.
    /// </summary>
    [DebugAutoItem("Order", "Print sell storage details")]
    public static void PrintStorageWoodDetails() => Log.Info("SellStorageDetails:\n" + string.Join('\n', GetStorageWoodDetailLines()));

    /// <summary>
    /// Accepts any IOrderManager, unlike the renewing commands. Orders are numbered from 0 in list
    /// order, and the empty last line sets each one apart from the next. Lines are produced only as
    /// the caller enumerates them.
    /// </summary>
    internal static IEnumerable<string> GetOrderDetailLines() => (Manager?.ListModule.AllOrders ?? []).SelectMany(static (order, index) => (string[])
    [
        $"- #{index} - {order.orderTarget} - {order.guid}",
        $"Selling: {order.IsForSelling}, Auto: {order.IsAuto}, Workshop: {order.IsForConstruction}",
        $"Difficulty: {order.difficulty}, Quantity: {order.quantity}, Quality: {order.quality}",
        $"VIP: {order.isVIPAccepted}, Special: {order.isSpecial}, GoodDeal: {order.isGoodDeal}",
        $"Amount: total {order.amount} = ${order.TotalValue:0.###}",
        $"Amount: fulfill {order.fulfilledAmount} = ${order.FulfilledValue:0.###}",
        $"Amount: unfulfill {order.UnfulfilledAmount} = ${order.UnfulfilledValue:0.###}",
        $"TimeInDelivery: {order.TimeInDelivery}",
        "",
    ]);

    /// <summary>What waits for customers.</summary>
    internal static IEnumerable<string> GetStorageWoodDetailLines() => World.Shown is { } world
        ? new OrderMarket(world).Stock.Select(static stock => $"{stock.Key.DisplayName}: {stock.Value}")
        : [];
}
