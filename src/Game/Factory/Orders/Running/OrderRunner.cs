using Varrow.Idle;

namespace Brackwen.OrderFeature;

/// <summary>Runs the orders of the world in which the player is, and lets its workshop ask for wood.</summary>
public sealed class OrderRunner : AOrderRunner
{
    protected override bool CanCustomersCome => World.HasSellable() || orderManager.IsOrderingOnEmptyStorageAllowed();

    protected override void Run(float seconds)
    {
        if (!World.Activated) return;
        if (orderManager.IsActive) RunOrdering(seconds);
        if (World.ConstructionManager is { SiteModule.IsAvailable: true, BrackwenRequestingModule: { } requesting }
            && !World.OrderManager.ListModule.AllOrders.Any(static order => order.IsForConstruction)) RequestWood(requesting, seconds);
    }

    private static void RequestWood(ConstructionModule_BrackwenRequesting requesting, float seconds)
    {
        requesting.TimeToBrackwenOrder -= seconds;
        if (requesting.TimeToBrackwenOrder > 0) return;
        requesting.ResetTimeToBrackwenOrder();
        requesting.AutoRequestBrackwenOrder();
    }
}
