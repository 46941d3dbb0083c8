using System.Collections;
using Brackwen.OrderFeature;
using Engine;
using Varrow.Idle;

/// <summary>The badge of the orders: how many wait for the player, how far the one under way is, and when new ones come.</summary>
public sealed class OrderNotification : AUINotification
{
    private const float IntervalSeconds = 0.5f;

    /// <summary>As many orders as stand beside the world.</summary>
    private const int ShownInWideWindow = 3;

    private static readonly string[] Filters = ["default", "dynamic", "interval"];

    /// <summary>Also when it did so before.</summary>
    public DesignerEvent? onNeedAttentionEvent, onNeedNoAttentionEvent;

    /// <summary>Shows the player's orders under way, if there is one.</summary>
    public OrderListView? underWay;

    public override IReadOnlyList<string> BindingFilters => Filters;

    public IOrderManager? OrderMng => World?.OrderManager;

    /// <summary>Null if the player got the other way of ordering.</summary>
    public OrderManager? OrderManagerV1 => OrderMng as OrderManager;

    public bool HasOrders => OrdersCount > 0;

    public int OrdersCount => Orders.Count;

    public bool HasNonAutoOrders => NotificationCount > 0;

    public int NotificationCount => Orders.Count(static order => !order.isAuto);

    /// <summary>Offers, and orders to be claimed.</summary>
    public int WaitingCount => Orders.Count(static order => !order.isAuto && (order.IsOffered || order.IsFulfilled));

    public bool HasCustomerOrders => Orders.Any(static order => order.IsForPlayer);

    /// <summary>The player's oldest order under way.</summary>
    public Order? TargetOrder => Orders.FirstOrDefault(static order => order is { isAccepted: true, isCanceled: false, isAuto: false });

    public bool HasTargetOrder => TargetOrder != null;

    public float TargetFulfillRatio => TargetOrder?.FulfilledRatio ?? 0;

    public bool TargetFulfilled => TargetOrder?.IsFulfilled == true;

    public bool HasPendingOrders => !HasTargetOrder && HasNonAutoOrders;

    /// <summary>There is something to sell, but nobody wants it yet.</summary>
    public bool ShowCountdown => !HasCustomerOrders && World?.HasSellable() == true;

    /// <summary>In seconds.</summary>
    public float WaitTime => OrderManagerV1?.CurrWaitTime ?? 0;

    private IReadOnlyList<Order> Orders => OrderMng?.ListModule.AllOrders ?? [];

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
        Orders.Where(static order => order is { isAccepted: true, isClaimed: false, isCanceled: false, isAuto: false })
            .Take(Screen.IsWide ? ShownInWideWindow : 1));

    private IEnumerator TellOfTime()
    {
        while (true)
        {
            if (OrderMng != null) TriggerChanged("interval");
            yield return Wait.Seconds(IntervalSeconds);
        }
    }
}
