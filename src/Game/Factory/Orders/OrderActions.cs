using Brackwen.OrderFeature;
using Varrow.Idle;

/// <summary>Something about an order. There is one record for each.</summary>
public abstract class OrderAction<TOrder>(TOrder order, World? world) : IAction, IContextAction
{
    public TOrder Order => order;

    public IReadOnlyList<object> Context { get; } = ActionCommons.GetContext_World(world);
}

public sealed class AcceptSawmillOrderAction(Order order, World? world) : OrderAction<Order>(order, world);

/// <summary>The rewards are given.</summary>
public sealed class ClaimSawmillOrderAction(Order order, World? world) : OrderAction<Order>(order, world);
