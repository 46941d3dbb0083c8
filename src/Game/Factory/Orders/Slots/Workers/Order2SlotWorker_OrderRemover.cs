namespace Brackwen.OrderFeature;

/// <summary>Takes out what is over.</summary>
public sealed class Order2SlotWorker_OrderRemover : AOrder2SlotWorker
{
    private Order? _listeningOrder;

    protected override void DoPause()
    {
        base.DoPause();
        Listen(null);
    }

    protected override void Check()
    {
        Listen(slot.Order);
        if (slot.Order is { isCanceled: true } or { isClaimed: true } or { isRejected: true }) slot.DestroyOrder();
    }

    private void Listen(Order? order)
    {
        if (order == _listeningOrder) return;
        if (_listeningOrder != null)
        {
            _listeningOrder.OnRejected -= Check;
            _listeningOrder.OnClaimed -= Check;
            _listeningOrder.OnCanceled -= Check;
        }
        _listeningOrder = order;
        if (order == null) return;
        order.OnRejected += Check;
        order.OnClaimed += Check;
        order.OnCanceled += Check;
    }
}
