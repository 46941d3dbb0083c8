namespace Brackwen.OrderFeature;

/// <summary>Takes out what is over.</summary>
public sealed class Order2SlotWorker_OrderRemover : AOrder2SlotWorker
{
    private readonly Listening _toOrder = new();
    private Order? _order;

    protected override void DoPause()
    {
        base.DoPause();
        _toOrder.End();
        _order = null;
    }

    protected override void Check()
    {
        if (slot.Order != _order)
        {
            _order = slot.Order;
            _toOrder.End();
            _toOrder.Begin(_order?.OnRejected, Check);
            _toOrder.Begin(_order?.OnClaimed, Check);
            _toOrder.Begin(_order?.OnCanceled, Check);
        }
        if (slot.Order is { IsCanceled: true } or { isClaimed: true } or { isRejected: true }) slot.DestroyOrder();
    }
}
