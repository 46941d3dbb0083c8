using System.Collections;
using Brackwen.OrderFeature;
using Engine;
using Varrow.Idle;

/// <summary>The badge of the orders: how many wait for the player, how far the one under way is, and when new ones come.</summary>
public sealed class OrderNotification : AUINotification
{
    private const float IntervalSeconds = 0.5f;

    /// <summary>Seconds that a player may take for the next order, once one is there.</summary>
    private const float Pause = 30;

    /// <summary>How many orders are shown beside the world in a wide window.</summary>
    private const int ShownInWideWindow = 3;

    private static readonly string[] Filters = ["default", "dynamic", "interval"];

    /// <summary>Raised after every look at the orders, also if nothing has changed.</summary>
    public DesignerEvent? onNeedAttentionEvent, onNeedNoAttentionEvent;

    /// <summary>Shows the player's orders under way, if there is one.</summary>
    public OrderListView? underWay;

    private float _unserved;

    public override IReadOnlyList<string> BindingFilters => Filters;

    public IOrderManager? OrderMng => World?.OrderManager;

    /// <summary>Null if the player got the other way of ordering.</summary>
    public OrderManager? OrderManagerV1 => OrderMng as OrderManager;

    public bool HasOrders => OrdersCount > 0;

    public int OrdersCount => Orders.Count;

    public bool HasNonAutoOrders => NotificationCount > 0;

    public int NotificationCount => Orders.Count(static order => !order.IsAuto);

    /// <summary>Offers, orders to be claimed, and those that the player can only call off.</summary>
    public int WaitingCount => Orders.Count(static order => !order.IsAuto && (order.IsOffered || order.IsFulfilled || IsStuck(order)));

    /// <summary>Nobody is served, though customers are there. The player has served some before.</summary>
    public bool CustomersWait => _unserved >= Pause && World?.Statistics.TotalOrderAccepted > 0;

    public bool HasCustomerOrders => Orders.Any(static order => order.IsForPlayer);

    /// <summary>The player's oldest order under way; where each has a place of its own, the one that is nearest to its end.</summary>
    public Order? TargetOrder => Slots == null ? UnderWay.FirstOrDefault() : UnderWay.MaxBy(static order => order.FulfilledRatio);

    public bool HasTargetOrder => TargetOrder != null;

    public float TargetFulfillRatio => TargetOrder?.FulfilledRatio ?? 0;

    public bool TargetFulfilled => TargetOrder?.IsFulfilled == true;

    public bool HasPendingOrders => !HasTargetOrder && HasNonAutoOrders;

    /// <summary>Customers would find something, but none is here yet.</summary>
    public bool ShowCountdown => !HasCustomerOrders && WaitTime > 0 && (Slots != null || World?.HasSellable() == true);

    /// <summary>The seconds until the next one comes.</summary>
    public double WaitTime => Slots == null ? OrderManagerV1?.CurrWaitTime ?? 0
        : Slots.Where(static slot => slot.OrderingState == SlotOrderingState.Dormant && slot.Unlockable.IsUnlocked.Value)
            .SelectMany(static slot => slot.DormantInfos).OfType<Order2SlotDormantInfo_OrderCooldown>()
            .Select(static rest => rest.TimeLeft).DefaultIfEmpty().Min();

    private IReadOnlyList<Order> Orders => OrderMng?.ListModule.AllOrders ?? [];

    private IEnumerable<Order> UnderWay => Orders.Where(static order => order is { IsAccepted: true, IsCanceled: false, IsAuto: false });

    /// <summary>Null if customers share one queue.</summary>
    private IReadOnlyList<IOrder2Slot>? Slots => (OrderMng as Order2Manager)?.SlotModule.SawmillOrderSlots;

    private bool IsPlayersTurn => Orders.Any(static order => order.WaitsForPlayer)
        && !Orders.Any(static order => order is { IsForPlayer: true, IsActiveAndUnfulfilled: true });

    private static bool IsStuck(Order order) => order is { IsAccepted: true, IsCanceled: false } && !order.HasProductionOrEnoughStock();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        this.ListenToResize(ShowUnderWay);
        StartRoutine(TellOfTime());
    }

    protected override void OnWorldSet() => RefreshAttention();

    protected override void Follow(World world, Listening listening)
    {
        if (OrderMng?.CallbackModule is not { } orders) return;
        listening.Begin(orders.OnOrderListChanged, RefreshAttention);
        listening.Begin(orders.OnOrderAccepted, RefreshAttention);
        listening.Begin(orders.OnOrderFulfilled, RefreshAttention);
        listening.Begin(orders.OnOrderClaimed, RefreshAttention);
        listening.Begin(orders.OnOrderFulfilling, RebindDynamic);
    }

    private void RefreshAttention()
    {
        (WaitingCount > 0 ? onNeedAttentionEvent : onNeedNoAttentionEvent)?.Invoke();
        ShowUnderWay();
        RebindAll();
    }

    private void ShowUnderWay() => underWay.OrNull()?.QuickSetup(
        UnderWay.Where(static order => !order.isClaimed).Take(Screen.IsWide ? ShownInWideWindow : 1));

    private IEnumerator TellOfTime()
    {
        bool wasAnyStuck = false;
        while (true)
        {
            _unserved = IsPlayersTurn ? _unserved + IntervalSeconds : 0;
            bool isAnyStuck = Orders.Any(IsStuck);
            if (isAnyStuck != wasAnyStuck) RefreshAttention();
            else if (OrderMng != null) TriggerChanged("interval");
            wasAnyStuck = isAnyStuck;
            yield return Wait.Seconds(IntervalSeconds);
        }
    }
}
