using Engine;
using GameFrameworkV1;
using Varrow;

namespace Brackwen.OrderFeature;

/// <summary>Offers three orders at a time, of which the player takes one.</summary>
[DeclaredOnly]
public sealed class OrderManager : AssetContent, IOrderManager
{
    public AssetContent? orderLogicModule, orderBoosterModule, constructionOrderModule, orderExternalCalculationModule;
    [Needed] public AssetContent orderListModule = null!;
    public OrderParameters? parameters;

    public OrderManager() => CallbackModule = new(this);

    public OrderParameters? OrderParameters => parameters;
    public IOrderBoosterModule? OrderBoosterModule => orderBoosterModule as IOrderBoosterModule;
    public IOrderLogicModule? OrderLogicModule => orderLogicModule as IOrderLogicModule;
    public IOrderExternalCalculationModule? OrderExternalCalculationModule => orderExternalCalculationModule as IOrderExternalCalculationModule;
    public IConstructionOrderModule? ConstructionOrderModule => constructionOrderModule as IConstructionOrderModule;
    public OrderManagerCallbackModule CallbackModule { get; }
    public IOrderListModule ListModule => (IOrderListModule)orderListModule;

    /// <summary>Orders that others have made.</summary>
    public void RegisterOrders(IEnumerable<Order> orders) { }
}
