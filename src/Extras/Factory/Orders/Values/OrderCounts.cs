using Brackwen.TransportFeature;
using OstrelExtra.Composition;

namespace Brackwen.OrderFeature;

/// <summary>How many orders there are in the world.</summary>
public sealed class OrderCountValue : AGameStateDoubleCSO
{
    private IOrderListModule Orders => World.OrderManager.ListModule;

    protected override double DoCalculateCurrentValue() => Orders.AllOrders.Count;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(Orders.OnOrderListChanged, AttemptChange);
    }
}

/// <summary>How many of the world's orders are of some kind and in some state.</summary>
public sealed class DoubleCSO_OrdersCount : AGameStateDoubleCSO
{
    public OrderStates state;
    public Transport2OrderUtils.TargetOrderTypes targetOrderTypes = Transport2OrderUtils.TargetOrderTypes.NotForConstruction;

    public enum OrderStates
    {
        NotAccepted = 0,

        /// <summary>Orders under way, with those that are done and wait for the player.</summary>
        Accepted = 1,

        /// <summary>Accepted orders of which something is still missing.</summary>
        Active = 2,

        Fulfilled = 3,
    }

    private IOrderManager OrderManager => World.OrderManager;

    protected override double DoCalculateCurrentValue() =>
        OrderManager.ListModule.AllOrders.Count(order => IsIn(order) && Transport2OrderUtils.IsMatchingType(order, targetOrderTypes));

    protected override void DoResume()
    {
        base.DoResume();
        Listen(OrderManager.CallbackModule.OnOrderAccepted, AttemptChange);
        Listen(OrderManager.CallbackModule.OnOrderFulfilled, AttemptChange);
        Listen(OrderManager.ListModule.OnOrderListChanged, AttemptChange);
    }

    private bool IsIn(Order order) => state switch
    {
        OrderStates.NotAccepted => !order.IsAccepted,
        OrderStates.Accepted => order.IsAccepted,
        OrderStates.Active => order.IsAccepted && !order.IsFulfilled,
        _ => order.IsFulfilled,
    };
}
