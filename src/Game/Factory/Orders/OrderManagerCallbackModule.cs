using KZRA.Core.CallbackLists;

namespace Brackwen.OrderFeature;

/// <summary>Tells everyone what becomes of the orders of a manager.</summary>
public sealed class OrderManagerCallbackModule(IOrderManager manager)
{
    private CallbackList<IOrderManager, Order>? _accepted, _rejected, _claimed, _canceled, _fulfilling, _fulfilled;
    private CallbackList<IOrderManager, Order?>? _activeChanged;
    private CallbackList<IOrderManager>? _listChanged;

    public event Action<IOrderManager, Order>? OnOrderAccepted { add => _accepted += value; remove => _accepted -= value; }

    public event Action<IOrderManager, Order>? OnOrderRejected { add => _rejected += value; remove => _rejected -= value; }

    public event Action<IOrderManager, Order>? OnOrderClaimed { add => _claimed += value; remove => _claimed -= value; }

    public event Action<IOrderManager, Order>? OnOrderCanceled { add => _canceled += value; remove => _canceled -= value; }

    /// <summary>Something was delivered.</summary>
    public event Action<IOrderManager, Order>? OnOrderFulfilling { add => _fulfilling += value; remove => _fulfilling -= value; }

    public event Action<IOrderManager, Order>? OnOrderFulfilled { add => _fulfilled += value; remove => _fulfilled -= value; }

    /// <summary>Another order is the first of the accepted ones, or there is none any more.</summary>
    public event Action<IOrderManager, Order?>? OnActiveOrderChanged { add => _activeChanged += value; remove => _activeChanged -= value; }

    public event Action<IOrderManager>? OnOrderListChanged { add => _listChanged += value; remove => _listChanged -= value; }

    public void InvokeOnOrderAccepted(Order order) => _accepted?.Invoke(manager, order);
    public void InvokeOnOrderRejected(Order order) => _rejected?.Invoke(manager, order);
    public void InvokeOnOrderClaimed(Order order) => _claimed?.Invoke(manager, order);
    public void InvokeOnOrderCanceled(Order order) => _canceled?.Invoke(manager, order);
    public void InvokeOnOrderFulfilling(Order order) => _fulfilling?.Invoke(manager, order);
    public void InvokeOnOrderFulfilled(Order order) => _fulfilled?.Invoke(manager, order);
    public void InvokeOnActiveOrderChanged(Order? order) => _activeChanged?.Invoke(manager, order);
    public void InvokeOnOrderListChanged() => _listChanged?.Invoke(manager);
}
