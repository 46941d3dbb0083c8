using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;

namespace Brackwen.OrderFeature;

/// <summary>Keeps the lists of accepted and of active orders up to date, and tells only of what has changed.</summary>
public abstract class AOrderListModule : AssetContentSaveless, IOrderListModule
{
    [Reset] private readonly List<Order> _acceptedOrders = [], _activeOrders = [];

    public CallbackList<IOrderListModule> OnOrderListChanged { get; set; } = new();

    public CallbackList<IOrderListModule> OnAcceptedOrderListChanged { get; set; } = new();

    public CallbackList<IOrderListModule> OnActiveOrderListChanged { get; set; } = new();

    public abstract IReadOnlyList<Order> AllOrders { get; }

    public IReadOnlyList<Order> AcceptedOrders => _acceptedOrders;

    public IReadOnlyList<Order> ActiveOrders => _activeOrders;

    protected abstract IOrderManager Manager { get; }

    protected override void DoResume()
    {
        base.DoResume();
        OrderManagerCallbackModule news = Manager.CallbackModule;
        Listen(news.OnOrderAccepted, Refresh);
        Listen(news.OnOrderFulfilled, Refresh);
        Listen(news.OnOrderCanceled, Refresh);
        Listen(news.OnOrderListChanged, OnListChanged);
        Refresh();
    }

    protected void InvokeOnOrderListChanged() => OnOrderListChanged.Invoke(this);

    protected virtual void OnListChanged(IOrderManager manager) => Refresh();

    protected virtual void Refresh()
    {
        if (Replace(_acceptedOrders, static order => order.IsAccepted)) OnAcceptedOrderListChanged.Invoke(this);
        if (Replace(_activeOrders, static order => order.IsActiveAndUnfulfilled)) OnActiveOrderListChanged.Invoke(this);
    }

    /// <returns>False if the list held just these before.</returns>
    protected static bool Replace(List<Order> list, List<Order> found)
    {
        if (found.SequenceEqual(list)) return false;
        list.Clear();
        list.AddRange(found);
        return true;
    }

    /// <summary>Lets a list hold those orders that fit, the first accepted first.</summary>
    /// <inheritdoc cref="Replace(List{Order}, List{Order})"/>
    private bool Replace(List<Order> list, Predicate<Order> fits)
    {
        List<Order> found = Lend<List<Order>>.Take();
        foreach (Order order in AllOrders)
        {
            if (!fits(order)) continue;
            int place = found.Count;
            while (place > 0 && found[place - 1].acceptedTimestamp > order.acceptedTimestamp) place--;
            found.Insert(place, order);
        }
        bool isOther = Replace(list, found);
        Lend<List<Order>>.Return(found);
        return isOther;
    }
}
