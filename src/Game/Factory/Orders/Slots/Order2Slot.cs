using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using Varrow;

namespace Brackwen.OrderFeature;

/// <summary>Holds an order and says what it waits for. Workers fill and empty it.</summary>
public sealed class Order2Slot : AssetContent, IOrder2Slot
{
    public List<Order2SlotDormantInfo> dormantInfos = [];
    [Needed] public AssetUnlockable unlockable = null!;
    public Order2SlotVisualConfig? visualConfig;

    /// <summary>The contents that fill and empty the slot. They are listed only so that one template holds them all.</summary>
    public List<AssetContent> workers = [];

    private const string OrderKey = "order", StateKey = "orderingState";

    private readonly Listening _toOrder = new();
    private Order2SlotManagerData? _managerData;
    private Order? _order;

    public CallbackList<IOrder2Slot> OnOrderChanged { get; set; } = new();

    public CallbackList<IOrder2Slot> OnOrderingStateChanged { get; set; } = new();

    public Order? Order => _order.OrNull();

    public IUnlockable Unlockable => unlockable;

    public SlotOrderingState OrderingState { get; private set; } = SlotOrderingState.Dormant;

    public IReadOnlyList<IOrder2SlotDormantInfo> DormantInfos => dormantInfos;

    public IOrder2SlotVisualConfig? VisualConfig => visualConfig;

    public IOrderManager? Manager => _managerData?.Manager;

    public void BindManager(Order2SlotManagerData managerData) => _managerData = managerData;

    public void SetOrder(Order? order)
    {
        if (order == Order) return;
        _order = order;
        _toOrder.End();
        _toOrder.Begin(order?.OnAccepted, RefreshState);
        OnOrderChanged.Invoke(this);
        GameServices.BroadcastService.Broadcast(new Order2SlotBroadcastData_OrderChanged(this));
        RefreshState();
    }

    /// <summary>Takes away the order, which nobody needs any more.</summary>
    internal void DestroyOrder()
    {
        Order? order = Order;
        SetOrder(null);
        order?.DestroyNow();
    }

    public bool GetIsAutoOrderSlot() => Manager is Order2Manager manager && manager.SlotModule.AutoOrderSlots.Contains(this);

    protected override void DoReset()
    {
        base.DoReset();
        _toOrder.End();
        _order?.DestroyNow();
        (_order, OrderingState) = (null, SlotOrderingState.Dormant);
    }

    protected override void DoResume()
    {
        base.DoResume();
        // The product is gone. A player can send such a customer away, but nobody else can.
        if (Order is { isAuto: true, product: null }) DestroyOrder();
        RefreshState();
        foreach (Order2SlotDormantInfo info in dormantInfos) Listen(info.OnDormantChanged, RefreshState);
        _toOrder.Begin(Order?.OnAccepted, RefreshState);
        EndWith(_toOrder.End);
    }

    protected override void DoSave(PersistentData data)
    {
        data.Remove(OrderKey);
        if (Order is { } order) data.Store(OrderKey, order);
        data.Set(StateKey, (int)OrderingState);
    }

    protected override void DoLoad(PersistentData data)
    {
        _order = null;
        if (data.ContainsKey(OrderKey) && _managerData != null)
        {
            _order = _managerData.OrderGenerateParamsProvider.GetGenerateParams().SpawnOrderFunc();
            data.Load(OrderKey, _order);
        }
        OrderingState = data.Get<SlotOrderingState>(StateKey);
    }

    private void RefreshState()
    {
        SlotOrderingState state = Order switch
        {
            { IsAccepted: true } => SlotOrderingState.ActiveOrder,
            { } => SlotOrderingState.PendingOrder,
            null when dormantInfos.Exists(static info => info.IsDormant) => SlotOrderingState.Dormant,
            null => SlotOrderingState.NeedOrder,
        };
        if (state == OrderingState) return;
        OrderingState = state;
        OnOrderingStateChanged.Invoke(this);
        GameServices.BroadcastService.Broadcast(new Order2SlotBroadcastData_OrderingStateChanged(this));
    }
}
