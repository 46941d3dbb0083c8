using OstrelExtra.Composition;

namespace Brackwen.OrderFeature;

/// <summary>Makes offers for a classic order manager.</summary>
public interface IOrderGenerator_Sawmill
{
    /// <summary>Asked before orders are made; if it is false, none are.</summary>
    bool CanGenerateSawmillOrders();

    /// <param name="spawnOrderFunc">Makes an empty order of the manager that asks, who keeps them all.</param>
    IEnumerable<Order> GenerateSawmillOrders(int count, Func<Order> spawnOrderFunc);
}

public abstract class OrderGeneratorCSO_Sawmill_Abstract : ComposedSO, IOrderGenerator_Sawmill
{
    public bool CanGenerateSawmillOrders() => DoGetCanGenerateSawmillOrders();

    public IEnumerable<Order> GenerateSawmillOrders(int count, Func<Order> spawnOrderFunc) =>
        DoGenerateSawmillOrders(count, spawnOrderFunc);

    protected abstract bool DoGetCanGenerateSawmillOrders();
    protected abstract IEnumerable<Order> DoGenerateSawmillOrders(int count, Func<Order> spawnOrderFunc);
}
