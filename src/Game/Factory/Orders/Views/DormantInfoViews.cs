using GameFrameworkV1;
using KZRA.Core.MVC;
using OstrelExtra;
using Varrow;

namespace Brackwen.OrderFeature;

/// <summary>A place rests after an order. The player can end that.</summary>
public sealed class Order2SlotDormantInfo_OrderCooldownView : View<Order2SlotDormantInfo_OrderCooldown>
{
    /// <summary>Tells what happens after the rest, which it gets as {0}. {1} is who sells what is left over.</summary>
    public string textKey = "Order/Resting";

    public string StateText => string.Format(
        T._(textKey), TimeUtils.FormatTimeSpan(TimeLeft), Data?.World.OrderManager.SellingStorageSupervisor?.DisplayModule.DisplayName);

    public double TimeLeft => Data?.TimeLeft ?? 0;

    public double Price =>
        Skip?.SpendableConsumer?.Spendables is [IResourceSpendable price, ..] ? price.SpendAmount.Value : 0;

    public bool CanSkip => Skip is { canSkip: true };

    public bool CanSkipByVideo => CanSkip && Skip!.ShowRVNewOrdersButton.Value;

    /// <summary>Players without advertisements pay only while they can't skip for nothing.</summary>
    public bool CanSkipDiamond => CanSkip && (!Skip!.World.AdFree || Skip.ShowRVNewOrdersWaitButton.Value) && OrderUtils.CanPayForNext(Skip.World);

    private Order2SlotWorker_SkipOrderCooldown? Skip => Data?.WorkerSkipOrderCooldown;

    public void OnDiamondsPressed() => Skip?.SpendableConsumer?.TrySpend();

    public void OnRVOrdersPressed()
    {
        if (Skip is { World.OrderManager.OrderLogicModule: { } logic } skip)
            logic.WatchVideoFirst(Mediation.RewardType.InstantOrders, skip.SkipByVideo);
    }

    protected override void Follow(Order2SlotDormantInfo_OrderCooldown data) => Listen(Updater.Every(1), TriggerChanged_Dynamic);
}

/// <summary>Leads to the manager who takes orders without the player.</summary>
public sealed class Order2SlotDormantInfo_AutoOrderView : View<Order2SlotDormantInfo_AutoOrder>
{
    public void OnSupervisorPressed()
    {
        if (Data?.Supervisor is { } supervisor) PopupController.ShowSupervisorPopup(supervisor, showNavigation: false, animated: true);
    }
}

/// <summary>The workshop wants no wood.</summary>
public sealed class Order2SlotDormantInfo_ConstructionOrderView : View<Order2SlotDormantInfo_ConstructionOrder>
{
    protected override void Follow(Order2SlotDormantInfo_ConstructionOrder data) => Listen(Updater.Every(1), TriggerChanged_Dynamic);
}
