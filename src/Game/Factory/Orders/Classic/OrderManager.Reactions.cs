namespace Brackwen.OrderFeature;

// What happens to the other orders when something happens to one.
public sealed partial class OrderManager
{
    /// <summary>An order that tells this manager of everything. It is not among the others yet.</summary>
    public Order SpawnOrder()
    {
        Order order = new() { Manager = this };
        order.SetShopValueMultParameter(parameters?.ShopValueMult);
        order.OnAccepted += () => OnAnOrderAccepted(order);
        order.OnRejected += () => OnAnOrderRejected(order);
        order.OnFulfilling += _ => OnAnOrderFulfilling(order);
        order.OnFulfilled += () => OnAnOrderFulfilled(order);
        order.OnClaimed += () => OnAnOrderClaimed(order);
        order.OnCanceled += () => OnAnOrderCanceled(order);
        return order;
    }

    private void OnAnOrderAccepted(Order order)
    {
        int index = _orders.IndexOf(order);
        if (index < 0) return;
        UpdateActiveProcessingOrder();
        if (index < _orders.Count - 1)
        {
            _orders.RemoveAt(index);
            _orders.Add(order);
            InvokeOrderListChanged();
        }
        CallbackModule.InvokeOnOrderAccepted(order);
        InvokeActiveOrderChanged();
        if (order.IsForPlayer && _orders.Contains(order))
            RemoveOrders(other => other != order && other.IsForSelling && !other.IsAccepted);
        GameServices.SaveLoadService.RequestSave(SaveRequestSource.AcceptOrder);
    }

    /// <summary>A customer who was sent away stays in sight until another one comes, or until everybody is gone.</summary>
    private void OnAnOrderRejected(Order order)
    {
        if (!_orders.Contains(order)) return;
        if (order.IsForConstruction) RemoveOrders(static other => other.IsForConstruction && other.isRejected);
        else if (_orders.TrueForAll(static other => other.isRejected || !other.IsForPlayer))
            RemoveOrders(static other => other.IsForPlayer);
    }

    private void OnAnOrderFulfilling(Order order)
    {
        if (!_orders.Contains(order)) return;
        UpdateActiveProcessingOrder();
        CallbackModule.InvokeOnOrderFulfilling(order);
    }

    private void OnAnOrderFulfilled(Order order)
    {
        if (!_orders.Contains(order)) return;
        UpdateActiveProcessingOrder();
        Tell(Category.HasProcessing);
        CallbackModule.InvokeOnOrderFulfilled(order);
    }

    /// <summary>The claimed order lives until the next is claimed: whoever shows it can finish.</summary>
    private void OnAnOrderClaimed(Order order)
    {
        if (!_orders.Contains(order)) return;
        bool wasActive = this.GetActiveOrder() == order;
        if (_lastClaimedOrder != order) _lastClaimedOrder?.DestroyNow();
        _lastClaimedOrder = order;
        _orders.Remove(order);
        if (_orders.TrueForAll(static other => other.isRejected || other.isClaimed)) RemoveQuietly(null);
        InvokeOrderListChanged();
        if (wasActive) InvokeActiveOrderChanged();
        UpdateActiveProcessingOrder();
        CallbackModule.InvokeOnOrderClaimed(order);
        GameServices.SaveLoadService.RequestSave(SaveRequestSource.ClaimOrder);
    }

    private void OnAnOrderCanceled(Order order)
    {
        if (!_orders.Contains(order)) return;
        CallbackModule.InvokeOnOrderCanceled(order);
        if (order.IsAccepted) InvokeActiveOrderChanged();
        RemoveOrders(other => other == order);
        GameServices.SaveLoadService.RequestSave(SaveRequestSource.CancelOrder);
    }
}
