namespace Brackwen.OrderFeature;

/// <summary>Sells what lies in the storages, only as much as their manager has learned.</summary>
public sealed class Order2Generator_AutoDefault : Order2Generator
{
    protected override Order? DoGenerateOrder(IOrder2GenerateParams generateParams, IOrder2Slot slot) =>
        StockOrders.BuildAuto(World.OrderManager, generateParams.SpawnOrderFunc, isLimited: true);
}
