using Engine;
using GameFrameworkV1;

namespace Brackwen.OrderFeature;

/// <summary>What a generator needs to make an order for a place.</summary>
public interface IOrder2GenerateParams
{
    /// <summary>Makes an empty order that tells its manager of everything.</summary>
    Func<Order> SpawnOrderFunc { get; }
}

public interface IOrder2GenerateParamsProvider
{
    IOrder2GenerateParams GetGenerateParams();
}

public interface IOrder2Generator
{
    /// <summary>Null if there is nothing to order now.</summary>
    Order? GenerateOrder(IOrder2GenerateParams generateParams, IOrder2Slot slot);
}

public abstract class Order2Generator : AssetContentSaveless, IOrder2Generator
{
    public Order? GenerateOrder(IOrder2GenerateParams generateParams, IOrder2Slot slot) => DoGenerateOrder(generateParams, slot);

    protected abstract Order? DoGenerateOrder(IOrder2GenerateParams generateParams, IOrder2Slot slot);
}

public abstract class Order2GenerateParamsProvider : AssetContentSaveless, IOrder2GenerateParamsProvider
{
    public IOrder2GenerateParams GetGenerateParams() => DoGetGenerateParams();

    protected abstract IOrder2GenerateParams DoGetGenerateParams();
}

public sealed class Order2GenerateParams_Default(Func<Order> spawnOrderFunc) : IOrder2GenerateParams
{
    public Func<Order> SpawnOrderFunc => spawnOrderFunc;
}

public sealed class Order2GenerateParamsProvider_Default : Order2GenerateParamsProvider
{
    [Needed] public Order2Manager orderManager = null!;

    private IOrder2GenerateParams? _generateParams;

    protected override IOrder2GenerateParams DoGetGenerateParams() => _generateParams ??= new Order2GenerateParams_Default(SpawnOrder);

    private Order SpawnOrder()
    {
        Order order = new() { Manager = orderManager };
        order.SetShopValueMultParameter(orderManager.OrderParameters?.ShopValueMult);
        OrderManagerCallbackModule news = orderManager.CallbackModule;
        order.OnAccepted += () =>
        {
            news.InvokeOnOrderAccepted(order);
            RequestSave(SaveRequestSource.AcceptOrder);
        };
        order.OnRejected += () => news.InvokeOnOrderRejected(order);
        order.OnFulfilling += _ => news.InvokeOnOrderFulfilling(order);
        order.OnFulfilled += () => news.InvokeOnOrderFulfilled(order);
        order.OnClaimed += () =>
        {
            news.InvokeOnOrderClaimed(order);
            RequestSave(SaveRequestSource.ClaimOrder);
        };
        order.OnCanceled += () =>
        {
            news.InvokeOnOrderCanceled(order);
            RequestSave(SaveRequestSource.CancelOrder);
        };
        return order;

        void RequestSave(SaveRequestSource source) => GameServices.SaveLoadService.RequestSave(source);
    }
}
