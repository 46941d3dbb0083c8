using Brackwen.TransportFeature;
using OstrelExtra.Composition;
using Varrow.Idle;

namespace Brackwen.OrderFeature;

/// <summary>How many orders there are in the world.</summary>
public sealed class OrderCountValue : DoubleCSO
{
    private double _value;

    public override double Value => _value;

    protected override bool DoHasPersistentData => false;

    protected override void DoResume()
    {
        base.DoResume();
        World!.OrderManager!.ListModule.OnOrderListChanged += Refresh;
        Refresh(World.OrderManager.ListModule);
    }

    protected override void DoPause()
    {
        base.DoPause();
        World!.OrderManager!.ListModule.OnOrderListChanged -= Refresh;
    }

    private void Refresh(IOrderListModule orders)
    {
        if (_value == orders.AllOrders.Count) return;
        _value = orders.AllOrders.Count;
        InvokeValueChanged();
    }
}

/// <summary>How many orders of some kind have come so far.</summary>
public sealed class DoubleCSO_OrdersCount : DoubleCSO
{
    public OrderStates state;
    public Transport2OrderUtils.TargetOrderTypes targetOrderTypes = Transport2OrderUtils.TargetOrderTypes.NotForConstruction;

    private double _value;

    public enum OrderStates
    {
        NotAccepted = 0,

        /// <summary>Also those that are done and wait for the player.</summary>
        Accepted = 1,

        /// <summary>Something is still missing.</summary>
        Active = 2,

        Fulfilled = 3,
    }

    public override double Value => _value;

    protected override bool DoHasPersistentData => false;

    protected override void DoReset()
    {
        base.DoReset();
        _value = 0;
    }

    protected override void DoResume()
    {
        base.DoResume();
        IOrderManager manager = World!.OrderManager!;
        manager.CallbackModule.OnOrderAccepted += OnOrderChanged;
        manager.CallbackModule.OnOrderFulfilled += OnOrderChanged;
        manager.ListModule.OnOrderListChanged += Refresh;
        Refresh(manager.ListModule);
    }

    protected override void DoPause()
    {
        base.DoPause();
        IOrderManager manager = World!.OrderManager!;
        manager.CallbackModule.OnOrderAccepted -= OnOrderChanged;
        manager.CallbackModule.OnOrderFulfilled -= OnOrderChanged;
        manager.ListModule.OnOrderListChanged -= Refresh;
    }

    private void OnOrderChanged(IOrderManager manager, Order order) => Refresh(manager.ListModule);

    private void Refresh(IOrderListModule orders)
    {
        double count = orders.AllOrders.Count(order => IsIn(order) && Transport2OrderUtils.IsMatchingType(order, targetOrderTypes));
        if (_value == count) return;
        _value = count;
        InvokeValueChanged();
    }

    private bool IsIn(Order order) => state switch
    {
        OrderStates.NotAccepted => !order.isAccepted,
        OrderStates.Accepted => order.isAccepted,
        OrderStates.Active => order.isAccepted && !order.IsFulfilled,
        _ => order.IsFulfilled,
    };
}
