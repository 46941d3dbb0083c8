using Engine;
using GameFrameworkV1;
using Varrow;

namespace Brackwen.OrderFeature;

/// <summary>The modules that both ways of ordering have.</summary>
public abstract class AOrderManager : AssetContent, IOrderManager
{
    public AssetContent? orderLogicModule, orderBoosterModule, constructionOrderModule, orderExternalCalculationModule;
    [Needed] public AssetContent orderListModule = null!;

    protected AOrderManager() => CallbackModule = new(this);

    public abstract OrderParameters? OrderParameters { get; }
    public abstract StorageSupervisor? SellingStorageSupervisor { get; }
    public IOrderBoosterModule? OrderBoosterModule => orderBoosterModule as IOrderBoosterModule;
    public IOrderLogicModule? OrderLogicModule => orderLogicModule as IOrderLogicModule;
    public IOrderExternalCalculationModule? OrderExternalCalculationModule =>
        orderExternalCalculationModule as IOrderExternalCalculationModule;
    public IConstructionOrderModule? ConstructionOrderModule => constructionOrderModule as IConstructionOrderModule;
    public OrderManagerCallbackModule CallbackModule { get; }
    public IOrderListModule ListModule => (IOrderListModule)orderListModule;

    public abstract void AddConstructionOrder(Order order);

    public virtual double GetBaseValue(Order order, OrderMarket market) => order.product == null ? 0 : market.GetValue(order.product, order.amount);
}
