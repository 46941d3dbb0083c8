/*
 * Replaces the orders nobody has accepted with newly generated ones, fulfils the active one on
 * demand, and keeps the list view in step with the manager.
 */
using Engine;

namespace Brackwen.OrderFeature;

/// <summary>Brings customers of another kind to a classic order manager, and delivers what they have ordered at once.</summary>
public sealed class OrderBench : SceneComponent
{
    [Needed] public OrderManager manager = null!;
    [Needed] public OrderGeneratorCSO_Sawmill_Abstract customers = null!;
    [Needed] public OrderListView shown = null!;

    private const int Customers = 3;

    public void Call()
    {
        // Accepted orders stay. The others go even if the generator has none to bring.
        manager.RemoveOrders(static order => !order.IsAccepted);
        if (customers.CanGenerateSawmillOrders()) manager.RegisterOrders(customers.GenerateSawmillOrders(Customers, manager.SpawnOrder));
    }

    public void Deliver()
    {
        if (manager.ActiveProcessingOrder is { } order) order.Fulfill(order.UnfulfilledAmount);
    }

    protected override void OnEnabled()
    {
        this.Listen(manager.ListModule.OnOrderListChanged, Show);
        // The event tells of later changes, so the present list is shown here.
        Show();
    }

    private void Show() => shown.QuickSetup(manager.Orders);
}
