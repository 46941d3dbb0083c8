using Engine;

namespace Brackwen.OrderFeature;

/// <summary>What everyone asks an order manager.</summary>
public static class IOrderManagerExts
{
    public static bool HasOrder(this IOrderManager manager) => manager.ListModule.AllOrders.Count > 0;

    /// <summary>One that the player sees and accepts.</summary>
    public static bool HasCustomerOrder(this IOrderManager manager) => manager.ListModule.AllOrders.Any(IsForCustomer);

    public static bool HasAutoOrder(this IOrderManager manager) => manager.ListModule.AllOrders.Any(static order => order.isAuto);

    public static bool HasInstantOrdering(this IOrderManager manager) => manager.OrderBoosterModule?.InstantOrderingCount.Value > 0;

    /// <summary>Also those that are done and wait for the player.</summary>
    public static IEnumerable<Order> GetAcceptedOrders(this IOrderManager manager) =>
        manager.ListModule.AllOrders.Where(static order => order.isAccepted && !order.isCanceled);

    public static Order? GetActiveOrder(this IOrderManager manager) => manager.GetAcceptedOrders().FirstOrDefault();

    public static Order? GetActiveAutoOrder(this IOrderManager manager) =>
        manager.GetAcceptedOrders().FirstOrDefault(static order => order.isAuto);

    public static Order? GetActiveCustomerOrder(this IOrderManager manager) => manager.GetAcceptedOrders().FirstOrDefault(IsForCustomer);

    /// <summary>The workshop is built, so that orders may bring what it needs.</summary>
    [DeclaredOnly]
    public static bool CanOrderRewardInResources(this IOrderManager manager) => false;

    private static bool IsForCustomer(Order order) => order.IsForSelling && !order.isAuto;
}
