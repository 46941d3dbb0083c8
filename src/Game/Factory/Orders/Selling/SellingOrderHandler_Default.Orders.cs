using Brackwen.MachineFeatureV2;
using Brackwen.OrderFeature;
using Brackwen.PackageFeature;
using Brackwen.TransportFeature;
using Brackwen.Updating;
using Engine;

namespace Brackwen.SellingFeature;

// Which package goes to which order.
public sealed partial class SellingOrderHandler_Default
{
    private static readonly UpdatePhase PendingUpdatePhase =
        UpdatePhase.Create(Updating.UpdateType.Normal, false, UpdatePhase.IntervalType.Second, 10);

    /// <summary>Packages that forklifts have fetched for orders, one after the other. An order can stand here several times.</summary>
    [Reset] private readonly List<(string Guid, int Count)> _pending = [];

    public override int GetPendingFulfillAmount(Order order)
    {
        int sum = 0;
        foreach ((string guid, int count) in _pending)
            if (guid == order.guid) sum += count;
        return sum;
    }

    /// <summary>Checks what is on its way and prices the offers. Loads that were lost count no longer.</summary>
    private void CheckOrders()
    {
        ValidatePending();
        PriceOffers();
    }

    /// <summary>Gives the packages to the orders: first to those they were fetched for.</summary>
    /// <returns>What orders pay for theirs, and the value of those that none takes.</returns>
    private double FulfillOrders(List<IPackage2> packages)
    {
        Order[] orders = [.. ActiveOrders];
        int[] taken = new int[orders.Length];
        List<IPackage2> left = [.. packages];
        double cash = TakePending(orders, taken, left);
        for (int i = 0; i < orders.Length && left.Count > 0; i++) Take(orders[i], ref taken[i], left, int.MaxValue);
        foreach (IPackage2 surplus in left) cash += surplus.Value;
        for (int i = 0; i < orders.Length; i++)
        {
            if (taken[i] < 1) continue;
            cash += orders[i].GetValue(taken[i]);
            orders[i].FulfillWithoutPayment(taken[i]);
        }
        return cash;
    }

    /// <returns>The own value of what went to orders that pay no coins.</returns>
    private double TakePending(Order[] orders, int[] taken, List<IPackage2> left)
    {
        double ownValue = 0;
        for (int i = 0; i < _pending.Count; i++)
        {
            (string guid, int count) = _pending[i];
            int at = Array.FindIndex(orders, order => order.guid == guid);
            if (at < 0)
            {
                _pending.RemoveAt(i--);
                continue;
            }
            int before = taken[at];
            double value = Take(orders[at], ref taken[at], left, count);
            if (orders[at].GetValue(1) <= 0) ownValue += value;
            _pending[i] = (guid, count - (taken[at] - before));
        }
        _pending.RemoveAll(static entry => entry.Count < 1);
        return ownValue;
    }

    /// <returns>The packages' own value.</returns>
    private static double Take(Order order, ref int taken, List<IPackage2> left, int most)
    {
        double value = 0;
        for (int i = left.Count - 1; i >= 0 && most > 0 && taken < order.UnfulfilledAmount; i--)
        {
            if (!order.Match(left[i])) continue;
            value += left[i].Value;
            left.RemoveAt(i);
            taken++;
            most--;
        }
        return value;
    }

    private void OnPackageFetched(ITransporter2 forklift, IPackage2 package)
    {
        if (GetValidOrderForTransporter(forklift) is not { } order || !order.Match(package)) return;
        if (_pending.Count > 0 && _pending[^1].Guid == order.guid) _pending[^1] = (order.guid, _pending[^1].Count + 1);
        else _pending.Add((order.guid, 1));
    }

    private void OnOrdersChanged() => _pending.RemoveAll(entry => FindActive(entry.Guid) == null);

    /// <summary>Lets offers that nobody has accepted follow the income.</summary>
    private void PriceOffers()
    {
        if (!OrderManager.GetOffers().Any()) return;
        OrderMarket market = new(World!);
        foreach (Order order in OrderManager.GetOffers())
        {
            double value = OrderManager.GetBaseValue(order, market);
            if (value == order.baseValue) continue;
            order.baseValue = value;
            order.InvokeOnMetaChanged();
        }
    }

    /// <summary>
    /// A new machine works on what the one before it made for customers, and none of that comes out any more. They take what the machine makes,
    /// at its price if that is higher.
    /// </summary>
    private void OnMachineBought(IMachineUnlockModule bought)
    {
        IMachineProductionModule next = Machines.First(machine => machine.UnlockModule == bought).ProductionModule;
        PackageMapping? before = Machines.FirstOrDefault(machine => machine.ProductionModule.OutputStorage == next.InputStorage)
            ?.ProductionModule.ProductionPackageMapping;
        if (before == null || next.ProductionPackageMapping is not { } product) return;
        OrderMarket market = new(World!);
        foreach (Order order in OrderManager.ListModule.AllOrders)
        {
            if (order.product != before || order.IsFulfilled) continue;
            order.product = product;
            order.isForNewGoods = order is { IsAccepted: true, IsForSelling: true };
            order.baseValue = Math.Max(order.baseValue, OrderManager.GetBaseValue(order, market));
            order.InvokeOnMetaChanged();
        }
    }

    private Order? FindActive(string guid)
    {
        foreach (Order order in ActiveOrders)
            if (order.guid == guid) return order;
        return null;
    }

    /// <summary>After a start nobody knows for whom something was fetched: the first orders get it.</summary>
    private void RebuildPending()
    {
        Dictionary<PackageMapping, int> counts = CountOnTheWay();
        _pending.Clear();
        foreach (Order order in ActiveOrders)
        {
            if (order.product == null) continue;
            int count = Math.Min(order.UnfulfilledAmount, counts.GetValueOrDefault(order.product));
            if (count < 1) continue;
            _pending.Add((order.guid, count));
            counts[order.product] -= count;
        }
    }

    private void ValidatePending()
    {
        if (_pending.Count == 0) return;
        Dictionary<PackageMapping, int> counts = CountOnTheWay();
        for (int i = _pending.Count - 1; i >= 0; i--)
        {
            (string guid, int count) = _pending[i];
            PackageMapping? product = FindActive(guid)?.product;
            int there = product == null ? 0 : Math.Min(count, counts.GetValueOrDefault(product));
            if (there < 1)
            {
                _pending.RemoveAt(i);
                continue;
            }
            _pending[i] = (guid, there);
            counts[product!] -= there;
        }
    }

    /// <summary>In trucks that are being loaded, on forklifts and in the storages from which trucks are loaded.</summary>
    private Dictionary<PackageMapping, int> CountOnTheWay()
    {
        List<IPackage2> packages = Lend<List<IPackage2>>.Take();
        foreach (Transporter2 truck in sellingTruckGroup.Transporters.Cast<Transporter2>())
        {
            if (_soldTransporterIds.Contains(truck.GlobalContentId)) continue;
            Transport2OrderUtils.FillWithUnpacking(truck.Storage.Packages, packages);
        }
        Transport2OrderUtils.FillWithUnpackingCompletely(packages, sellingForklifts, toSellStorages);
        Dictionary<PackageMapping, int> counts = [];
        foreach (IPackage2 package in packages)
            if (package.GetMapping() is { } product) counts[product] = counts.GetValueOrDefault(product) + 1;
        Lend<List<IPackage2>>.Return(packages);
        return counts;
    }
}
