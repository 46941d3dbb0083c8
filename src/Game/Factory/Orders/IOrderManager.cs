using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Idle;

namespace Brackwen.OrderFeature;

/// <summary>
/// The orders of a world. Others reach them only by this and by its modules, so that they need not know which of the two ways
/// of ordering the player got.
/// </summary>
public interface IOrderManager
{
    World World { get; }
    OrderParameters? OrderParameters { get; }
    IOrderBoosterModule? OrderBoosterModule { get; }
    IOrderLogicModule? OrderLogicModule { get; }
    IOrderExternalCalculationModule? OrderExternalCalculationModule { get; }
    IConstructionOrderModule? ConstructionOrderModule { get; }
    OrderManagerCallbackModule CallbackModule { get; }
    IOrderListModule ListModule { get; }

    /// <summary>The manager who orders without the player; null if there is none.</summary>
    StorageSupervisor? SellingStorageSupervisor { get; }

    /// <summary>What a package of the order is worth to its customer at the moment.</summary>
    double GetBaseValue(Order order, OrderMarket market);

    /// <summary>Puts an order of the workshop among the others.</summary>
    void AddConstructionOrder(Order order);
}

/// <summary>The orders in lists. Nobody else changes them.</summary>
public interface IOrderListModule
{
    IReadOnlyList<Order> AllOrders { get; }

    /// <summary>Orders under way, with those that are done and wait for the player.</summary>
    IReadOnlyList<Order> AcceptedOrders { get; }

    /// <summary>Accepted, and something is still to be delivered.</summary>
    IReadOnlyList<Order> ActiveOrders { get; }

    CallbackList<IOrderListModule> OnOrderListChanged { get; set; }
    CallbackList<IOrderListModule> OnAcceptedOrderListChanged { get; set; }
    CallbackList<IOrderListModule> OnActiveOrderListChanged { get; set; }
}

/// <summary>What both ways of ordering have in common.</summary>
public interface IOrderLogicModule
{
    /// <summary>Nothing new is offered while someone asks for it.</summary>
    IBool PauseNewOrder { get; }

    /// <summary>Features may add themselves here too.</summary>
    List<IOrdersInterceptor> OrdersInterceptors { get; }

    OrderConfig OrderConfig { get; }
    CustomerConfig CustomerConfig { get; }

    /// <summary>Asks for a pause. Whoever asks twice has to take it back twice.</summary>
    void RequestPause(object requester);

    void UnrequestPause(object requester);
    void AddInterceptor(IOrdersInterceptor interceptor);
    void RemoveInterceptor(IOrdersInterceptor interceptor);
}

/// <summary>Adds something to new orders before the player sees them.</summary>
public interface IOrdersInterceptor
{
    void InterceptRenewOrders(IReadOnlyList<Order> list);
}

/// <summary>What makes new orders come sooner.</summary>
public interface IOrderBoosterModule
{
    IBool IsFlashSalesActivated { get; }

    /// <summary>How many of the next orders come without waiting.</summary>
    INumber InstantOrderingCount { get; }

    IReadOnlyList<IOrderBoosterDisplayItem> BoosterDisplayItems { get; }
    void AddInstantOrdering(int count);
    void ConsumeInstantOrdering();
}

/// <summary>What orders bring besides coins.</summary>
public interface IOrderExternalCalculationModule
{
    /// <summary>Null for what orders do not bring.</summary>
    ACalculatorCSO? GetSawmillOrderResourceCalculator(ResourceType rt);

    int GetBizPoint(Order.QuantityType quanType);

    /// <summary>How much such an order brings, for other rewards.</summary>
    int GetBizPointForReward(Order.QuantityType quanType);
}

/// <summary>Makes the orders by which the workshop gets its wood.</summary>
public interface IConstructionOrderModule
{
    /// <summary>Null if nothing suits. It is not among the orders yet: see <see cref="IOrderManager.AddConstructionOrder"/>.</summary>
    /// <param name="skipStockCheck">The order may ask for what is not there yet.</param>
    Order? GenerateConstructionOrder(float brackwenAmount, bool skipStockCheck);
}

/// <summary>A booster as the orders show it.</summary>
public interface IOrderBoosterDisplayItem
{
    object? GetItemData();
    ISupplySelector<View>? GetItemView(OrderBoosterItemViewType viewType);
}

/// <summary>Where boosters are shown.</summary>
public enum OrderBoosterItemViewType { OrderPopup = 0 }
