using Engine;
using GameFrameworkV1;
using Varrow;

namespace Brackwen.OrderFeature;

/// <summary>Has places that fill with orders by themselves.</summary>
[DeclaredOnly]
public sealed class Order2Manager : AssetContent, IOrderManager
{
    public AssetContent? orderLogicModule, orderBoosterModule, constructionOrderModule, orderExternalCalculationModule;
    [Needed] public AssetContent orderListModule = null!;
    public OrderParameters? orderParameters;

    public Order2Manager() => CallbackModule = new(this);

    public OrderParameters? OrderParameters => orderParameters;
    public IOrderBoosterModule? OrderBoosterModule => orderBoosterModule as IOrderBoosterModule;
    public IOrderLogicModule? OrderLogicModule => orderLogicModule as IOrderLogicModule;
    public IOrderExternalCalculationModule? OrderExternalCalculationModule => orderExternalCalculationModule as IOrderExternalCalculationModule;
    public IConstructionOrderModule? ConstructionOrderModule => constructionOrderModule as IConstructionOrderModule;
    public OrderManagerCallbackModule CallbackModule { get; }
    public IOrderListModule ListModule => (IOrderListModule)orderListModule;
}
