using GameFrameworkV1;

namespace Brackwen.OrderFeature;

public sealed class OrderLogicModule : AssetContentSaveless, IOrderLogicModule
{
    private readonly BasicBool _pauseNewOrder = new();
    private readonly List<object> _pauseRequesters = [];

    public IBool PauseNewOrder => _pauseNewOrder;

    public List<IOrdersInterceptor> OrdersInterceptors { get; } = [];

    public OrderConfig OrderConfig => OrderConfig.Instance;

    public CustomerConfig CustomerConfig => CustomerConfig.Instance;

    public void RequestPause(object requester)
    {
        _pauseRequesters.Add(requester);
        _pauseNewOrder.SetValue(true);
    }

    public void UnrequestPause(object requester)
    {
        _pauseRequesters.Remove(requester);
        _pauseNewOrder.SetValue(_pauseRequesters.Count > 0);
    }

    public void AddInterceptor(IOrdersInterceptor interceptor)
    {
        if (!OrdersInterceptors.Contains(interceptor)) OrdersInterceptors.Add(interceptor);
    }

    public void RemoveInterceptor(IOrdersInterceptor interceptor) => OrdersInterceptors.Remove(interceptor);
}
