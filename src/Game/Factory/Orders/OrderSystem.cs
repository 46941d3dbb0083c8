using GameFrameworkV1;

namespace Brackwen.OrderFeature;

/// <summary>How the player orders: three offers at a time, or places that fill by themselves.</summary>
public enum OrderSystemManagerTargetType { V1 = 0, V2 = 1 }

/// <summary>Holds the two ways of ordering, of which a world uses one. The choice is made anew at every start, before the world wakes up.</summary>
public sealed class OrderSystem : AssetContentSaveless
{
    /// <summary>Always uses the classic manager, whatever a split test has chosen.</summary>
    public bool useDefaultV1;

    public OrderManager orderManager = new();
    public Order2Manager? order2Manager;

    private IOrderManager? _orderManager;

    public IOrderManager GetActiveOrderManager() =>
        (useDefaultV1 ? orderManager : _orderManager)
        ?? throw new InvalidOperationException("OrderManager is not set. It must be set at launcher by split test or something.");

    public void SetOrderManager(OrderSystemManagerTargetType targetType)
    {
        _orderManager = targetType == OrderSystemManagerTargetType.V1 ? orderManager : order2Manager;
        if (_orderManager == null)
            throw new InvalidOperationException($"Setting OrderManager by targetType={targetType} failed. Manager null.");
    }
}
