namespace Brackwen.OrderFeature;

/// <summary>What everyone asks an order manager.</summary>
public static class IOrderManagerExts
{
    public static bool HasOrder(this IOrderManager manager) => manager.ListModule.AllOrders.Count > 0;

    /// <summary>Whether there is any order that the player sees and accepts.</summary>
    public static bool HasCustomerOrder(this IOrderManager manager) => manager.ListModule.AllOrders.Any(static order => order.IsForPlayer);

    /// <summary>What the player can choose from.</summary>
    public static IEnumerable<Order> GetOffers(this IOrderManager manager) =>
        manager.ListModule.AllOrders.Where(static order => order is { IsForPlayer: true, IsOffered: true });

    public static bool HasAutoOrder(this IOrderManager manager) => manager.ListModule.AllOrders.Any(static order => order.IsAuto);

    public static bool HasInstantOrdering(this IOrderManager manager) => manager.OrderBoosterModule?.InstantOrderingCount.Value > 0;

    /// <summary>Orders under way, with those that are done and wait for the player.</summary>
    public static IEnumerable<Order> GetAcceptedOrders(this IOrderManager manager) =>
        manager.ListModule.AllOrders.Where(static order => order.IsAccepted && !order.IsCanceled);

    public static Order? GetActiveOrder(this IOrderManager manager) => manager.GetAcceptedOrders().FirstOrDefault();

    public static Order? GetActiveAutoOrder(this IOrderManager manager) =>
        manager.GetAcceptedOrders().FirstOrDefault(static order => order.IsAuto);

    public static Order? GetActiveCustomerOrder(this IOrderManager manager) =>
        manager.GetAcceptedOrders().FirstOrDefault(static order => order.IsForPlayer);

    /// <summary>The workshop is at work, so that orders may bring what it needs.</summary>
    public static bool CanOrderRewardInResources(this IOrderManager manager) =>
        manager.World.ConstructionManager?.SiteModule.IsOperating == true;

    /// <summary>How well new orders pay by what the player has done for it.</summary>
    public static double GetValueMultFinal(this IOrderManager manager)
    {
        if (manager.OrderParameters is not { } parameters) return 1;
        double factor = 1 + OrderConfig.Instance.oldValuePart * (parameters.ValueMultFinal.Value - 1)
            + (parameters.SupervisorValueMult.Value - 1) + (parameters.VillageBuildingValue.Value - 1);
        return factor * parameters.NewValueMultFinal.Value;
    }

    /// <summary>How well orders pay on the average.</summary>
    public static double GetValueMultStatisticsAvg(this IOrderManager manager)
    {
        OrderConfig config = OrderConfig.Instance;
        return (config.vBad.Avg + config.vAverage.Avg + config.vGood.Avg) / 3 * manager.GetValueMultFinal();
    }

    /// <summary>Lets other features add something to new orders before the player sees them.</summary>
    internal static void InterceptNew(this IOrderManager manager, IReadOnlyList<Order> orders)
    {
        foreach (IOrdersInterceptor interceptor in manager.OrderLogicModule?.OrdersInterceptors.ToArray() ?? [])
            interceptor.InterceptRenewOrders(orders);
    }
}
