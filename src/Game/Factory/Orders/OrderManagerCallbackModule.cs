using KZRA.Core.CallbackLists;

namespace Brackwen.OrderFeature;

/// <summary>Tells everyone what becomes of the orders of a manager.</summary>
public sealed class OrderManagerCallbackModule(IOrderManager manager)
{
    public CallbackList<IOrderManager, Order> OnOrderAccepted { get; set; } = new();

    public CallbackList<IOrderManager, Order> OnOrderRejected { get; set; } = new();

    public CallbackList<IOrderManager, Order> OnOrderClaimed { get; set; } = new();

    public CallbackList<IOrderManager, Order> OnOrderCanceled { get; set; } = new();

    /// <summary>Something was delivered.</summary>
    public CallbackList<IOrderManager, Order> OnOrderFulfilling { get; set; } = new();

    public CallbackList<IOrderManager, Order> OnOrderFulfilled { get; set; } = new();

    /// <summary>Another order is the first of the accepted ones, or there is none any more.</summary>
    public CallbackList<IOrderManager, Order?> OnActiveOrderChanged { get; set; } = new();

    public CallbackList<IOrderManager> OnOrderListChanged { get; set; } = new();

    public void InvokeOnOrderAccepted(Order order) => OnOrderAccepted.Invoke(manager, order);
    public void InvokeOnOrderRejected(Order order) => OnOrderRejected.Invoke(manager, order);
    public void InvokeOnOrderClaimed(Order order) => OnOrderClaimed.Invoke(manager, order);
    public void InvokeOnOrderCanceled(Order order) => OnOrderCanceled.Invoke(manager, order);
    public void InvokeOnOrderFulfilling(Order order) => OnOrderFulfilling.Invoke(manager, order);
    public void InvokeOnOrderFulfilled(Order order) => OnOrderFulfilled.Invoke(manager, order);
    public void InvokeOnActiveOrderChanged(Order? order) => OnActiveOrderChanged.Invoke(manager, order);
    public void InvokeOnOrderListChanged() => OnOrderListChanged.Invoke(manager);
}
