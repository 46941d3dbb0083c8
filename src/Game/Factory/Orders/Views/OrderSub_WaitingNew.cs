using GameFrameworkV1;
using Varrow.Idle;

namespace Brackwen.OrderFeature;

/// <summary>The wait for the next customers, and what ends it at once.</summary>
public sealed class OrderSub_WaitingNew : AOrderSub
{
    /// <summary>For less it is not worth a video.</summary>
    private const double ShortWait = 30;

    private const double PriceBase = 1.62f;

    /// <summary>A video is under way.</summary>
    private bool videoing;

    /// <summary>No customer is here.</summary>
    public bool IsWaiting => OrderManagerV1 is { } manager && !manager.HasCustomerOrder();

    /// <summary>There is something to buy. Without it nobody comes.</summary>
    public bool HasStock => World?.HasSellable() == true || OrderManagerV1?.IsOrderingOnEmptyStorageAllowed() == true;

    /// <summary>Seconds.</summary>
    public float TimeTillNewOrders => OrderManagerV1?.CurrWaitTime ?? 0;

    public double NewOrderDiamonds => Math.Max(1, Math.Round(Math.Log(Math.Max(1, TimeTillNewOrders), PriceBase)));

    public bool ShowRVNewOrdersButton => IsWaiting && HasStock && (IsAdFree ? RVNewOrdersWaitButtonTime <= 0 : TimeTillNewOrders > ShortWait);

    /// <summary>Players without advertisements have to wait between two skips.</summary>
    public bool ShowRVNewOrdersWaitButton => IsWaiting && IsAdFree && RVNewOrdersWaitButtonTime > 0;

    public double RVNewOrdersWaitButtonTime => World?.Misc?.Cooldown_NewOrderSkip ?? 0;

    public bool ShowSkipByDiamondButton => IsWaiting && HasStock;

    private bool IsAdFree => World?.AdFree == true;

    public void OnRVOrdersPressed()
    {
        if (videoing || World is not { } world || OrderManagerV1 is not { } manager) return;
        videoing = true;
        object requester = new();
        manager.OrderLogicModule?.RequestPause(requester);
        Mediation.ShowRewardedVideoIfAvailable(Mediation.RewardType.InstantOrders, Reward, Stop, Stop);

        void Stop()
        {
            manager.OrderLogicModule?.UnrequestPause(requester);
            videoing = false;
        }

        void Reward()
        {
            Stop();
            if (!manager.TryRenewOrders() || world.Misc is not { } misc) return;
            misc.LastTime_NewOrderSkip = WorldMisc.CurrentTime;
            misc.Cooldown_NewOrderSkip = OrderUtils.GetSkipPause(world);
        }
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
