using GameFrameworkV1;
using Varrow.Idle;

namespace Brackwen.OrderFeature;

/// <summary>The wait for the next customers, and what ends it at once.</summary>
public sealed class OrderSub_WaitingNew : AOrderSub
{
    /// <summary>No customer is here.</summary>
    public bool IsWaiting => OrderManagerV1 is { } manager && !manager.HasCustomerOrder();

    /// <summary>Whether there is something to buy. Without it, no customer comes.</summary>
    public bool HasStock => World?.HasSellable() == true || OrderManagerV1?.IsOrderingOnEmptyStorageAllowed() == true;

    public bool IsSomebodyComing => OrderManagerV1?.HasRoom == true && HasStock;

    public string StateText => T._(HasStock ? "Order/On their way" : "Order/Nothing to sell");

    /// <summary>Seconds.</summary>
    public float TimeTillNewOrders => OrderManagerV1?.CurrWaitTime ?? 0;

    public double NewOrderDiamonds => AssetCalculator_OrderSkipWaitTimeCost.GetDiamonds(TimeTillNewOrders);

    public bool ShowRVNewOrdersButton => IsWaiting && HasStock && OrderUtils.CanSkip(World, TimeTillNewOrders, RVNewOrdersWaitButtonTime);

    /// <summary>Players without advertisements have to wait between two skips.</summary>
    public bool ShowRVNewOrdersWaitButton => IsWaiting && IsAdFree && RVNewOrdersWaitButtonTime > 0;

    public double RVNewOrdersWaitButtonTime => World?.Misc.Cooldown_NewOrderSkip ?? 0;

    public bool ShowSkipByDiamondButton => IsWaiting && HasStock && OrderUtils.CanPayForNext(World);

    private bool IsAdFree => World?.AdFree == true;

    public void OnRVOrdersPressed()
    {
        if (World is not { } world || OrderManagerV1 is not { OrderLogicModule: { } logic } manager) return;
        logic.WatchVideoFirst(Mediation.RewardType.InstantOrders, () =>
        {
            if (!manager.TryRenewOrders()) return;
            world.Misc.LastTime_NewOrderSkip = WorldMisc.CurrentTime;
            world.Misc.Cooldown_NewOrderSkip = OrderUtils.GetSkipPause(world);
        });
    }

    public void OnDiamondOrdersPressed()
    {
        if (OrderManagerV1 is not { World: { } world } manager || manager.HasCustomerOrder()) return;
        double price = NewOrderDiamonds;
        if (world.Diamond < price)
        {
            NotEnoughDiamondPopup.OpenPopup();
            return;
        }
        using ResourceContextual.AllScope scope = new("order_popup", "instant_order");
        if (manager.TryRenewOrders()) world.SpendDiamond(price);
    }
}
