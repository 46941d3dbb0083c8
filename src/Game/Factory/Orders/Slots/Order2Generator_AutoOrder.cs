namespace Brackwen.OrderFeature;

/// <summary>Sells what lies in the storages, as much as their manager has learned; without a manager, all of it.</summary>
public sealed class Order2Generator_AutoOrder : Order2Generator
{
    protected override Order? DoGenerateOrder(IOrder2GenerateParams generateParams, IOrder2Slot slot) =>
        StockOrders.BuildAuto(World.OrderManager, generateParams.SpawnOrderFunc, isLimited: World.OrderManager.SellingStorageSupervisor != null);
}
