using Engine;

namespace Brackwen.OrderFeature;

/// <summary>The orders of a classic manager, in lists.</summary>
public sealed class OrderListModuleV1 : AOrderListModule
{
    [Needed] public OrderManager orderManager = null!;

    public override IReadOnlyList<Order> AllOrders => orderManager.Orders;

    protected override IOrderManager Manager => orderManager;

    protected override void OnListChanged(IOrderManager manager)
    {
        InvokeOnOrderListChanged();
        base.OnListChanged(manager);
    }
}
