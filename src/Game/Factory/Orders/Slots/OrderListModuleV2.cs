using Engine;

namespace Brackwen.OrderFeature;

/// <summary>The orders of all places, in lists.</summary>
public sealed class OrderListModuleV2 : AOrderListModule
{
    [Needed] public Order2Manager orderManager = null!;

    [Reset] private readonly List<Order> _allOrders = [];
    private readonly List<Order> _found = [];

    public override IReadOnlyList<Order> AllOrders => _allOrders;

    protected override IOrderManager Manager => orderManager;

    protected override void DoResume()
    {
        foreach (IOrder2Slot slot in orderManager.SlotModule.AllSlots) Listen(slot.OnOrderChanged, Refresh);
        base.DoResume();
    }

    protected override void Refresh()
    {
        _found.Clear();
        foreach (IOrder2Slot slot in orderManager.SlotModule.AllSlots)
            if (slot.Order is { } order) _found.Add(order);
        bool isOther = Replace(_allOrders, _found);
        if (isOther) InvokeOnOrderListChanged();
        base.Refresh();
        if (isOther) orderManager.CallbackModule.InvokeOnOrderListChanged();
    }
}
