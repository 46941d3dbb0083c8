using GameFrameworkV1;

namespace Brackwen.OrderFeature;

/// <summary>Accepts and claims in place of the player, while the manager of the storages may.</summary>
public sealed class Order2SlotWorker_ProcessAutoOrder : AOrder2SlotWorker
{
    private IBool? CanAutoOrder => slot.Manager?.SellingStorageSupervisor?.StorageEffect.CanAutoOrder;

    protected override void DoResume()
    {
        base.DoResume();
        if (CanAutoOrder is { } canAutoOrder) Listen(canAutoOrder, Check);
        Listen(GameServices.BroadcastService.News<OrderBroadcastData_Fulfilled>(), Check);
    }

    protected override void Check()
    {
        if (!slot.Unlockable.IsUnlocked.Value || CanAutoOrder?.Value != true || slot.Order is not { } order) return;
        order.Accept();
        if (order.IsFulfilled) order.Claim();
    }
}
