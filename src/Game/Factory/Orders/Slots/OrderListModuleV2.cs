using Engine;

namespace Brackwen.OrderFeature;

/// <summary>The orders of all places, in lists.</summary>
public sealed class OrderListModuleV2 : AOrderListModule
{
    [Needed] public Order2Manager orderManager = null!;

    private readonly List<Order> _allOrders = [], _found = [];

    public override IReadOnlyList<Order> AllOrders => _allOrders;

    protected override IOrderManager Manager => orderManager;

    protected override void DoReset()
    {
        base.DoReset();
        _allOrders.Clear();
    }

    protected override void DoResume()
    {
        foreach (IOrder2Slot slot in orderManager.SlotModule.AllSlots) slot.OnOrderChanged += OnSlotChanged;
        base.DoResume();
    }

    protected override void DoPause()
    {
        base.DoPause();
        foreach (IOrder2Slot slot in orderManager.SlotModule.AllSlots) slot.OnOrderChanged -= OnSlotChanged;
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

    private void OnSlotChanged(IOrder2Slot slot) => Refresh();
}
