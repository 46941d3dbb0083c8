using Brackwen.OrderFeature;
using Brackwen.StorageFeature;

namespace Brackwen.TransportFeature;

/// <summary>For trucks that take goods to customers.</summary>
public sealed class Transport2OperationInstructorConfig_SellingTruck : ATransport2OperationInstructorConfig
{
    public override ITransport2OperationInstructor CreateInstructor(Transport2OperationVM operation) =>
        new Transport2OperationInstructor_SellingTruck(operation, this, World.OrderManager);
}

/// <summary>
/// Sends trucks to fetch goods while there is an order. One that is not full waits a while for more: the less it has, the
/// longer.
/// </summary>
public sealed class Transport2OperationInstructor_SellingTruck(
    Transport2OperationVM operation, Transport2OperationInstructorConfig_SellingTruck config, IOrderManager? orderManager)
    : Transport2OperationInstructor(operation)
{
    /// <summary>How many seconds a truck waits for more, by how much it has on board.</summary>
    private static readonly (double Volume, double Seconds)[] Waits = [(4, 10), (2, 20), (0.01, 30)];

    /// <summary>Told to fetch, and not yet to deliver.</summary>
    private readonly HashSet<Transporter2VM> _needToPushTransporters = [];

    private readonly Dictionary<Transporter2VM, double> _transporterPopTimestamps = [];

    protected override void DoCalculateNewInstructions()
    {
        Order? order = FindOrder();
        foreach (Transporter2VM vm in Operation.TransporterVMs) TryPop(vm, order);
        foreach (Transporter2VM vm in Operation.TransporterVMs) TryPush(vm, order);
        foreach (Transporter2VM vm in Operation.TransporterVMs)
            if (IsOnRoad(vm) && !HasInstruction(vm) && !vm.Transporter.Storage.HasAnyPackage() && !_needToPushTransporters.Contains(vm))
                TryAssign(vm, config.RestStrategy);
    }

    private Order? FindOrder()
    {
        IReadOnlyList<Order> orders = orderManager?.ListModule.AllOrders ?? [];
        for (int i = 0; i < orders.Count; i++)
        {
            if (Transport2OrderUtils.IsTargetableOrder(orders[i], Transport2OrderUtils.TargetOrderTypes.ForSelling, out bool shouldUse) && shouldUse)
                return orders[i];
        }
        return null;
    }

    /// <summary>Nothing more fits in, even if a bit of room is left.</summary>
    private static bool IsFull(IStorage2 load) =>
        load.IsFull() || load.HasAnyPackage() && load.FilledVolume + load.Packages[^1].VolumeCost > load.MaxVolume;

    private static bool IsOnRoad(Transporter2VM vm) => vm.CurrentState is Transporter2VM.State.Idle or Transporter2VM.State.CloseToResting;

    private bool IsEmptyAtCustomer(Transporter2VM vm) =>
        !vm.Transporter.Storage.HasAnyPackage() && Operation.IsPushStorageNode(vm.CurrentMoveNode);

    private void TryPop(Transporter2VM vm, Order? order)
    {
        IStorage2 load = vm.Transporter.Storage;
        if (order == null || vm.IsBusy || HasInstruction(vm) || IsFull(load) || IsEmptyAtCustomer(vm)) return;
        if (!TryAssign(vm, config.PopStrategy)) return;
        if (load.HasAnyPackage()) _transporterPopTimestamps.Remove(vm);
        _needToPushTransporters.Add(vm);
    }

    private void TryPush(Transporter2VM vm, Order? order)
    {
        IStorage2 load = vm.Transporter.Storage;
        // On its way home, or there, only what is still on board sends it to the customers.
        bool canPush = vm.CurrentState == Transporter2VM.State.Idle || !vm.IsBusy && load.HasAnyPackage();
        if (!canPush || HasInstruction(vm) || IsEmptyAtCustomer(vm)) return;
        bool hasEnough = IsFull(load) || order == null || Transport2OrderUtils.CountUnpacked(load) >= order.UnfulfilledAmount;
        if ((hasEnough || TryEndWait(vm, load)) && TryAssign(vm, config.PushStrategy)) _needToPushTransporters.Remove(vm);
    }

    /// <summary>Lets a truck wait for more, and lets it go when it has waited long enough for what it has.</summary>
    private bool TryEndWait(Transporter2VM vm, IStorage2 load)
    {
        double now = GameplayStatics.CurrentTime;
        if (!_transporterPopTimestamps.TryGetValue(vm, out double since))
        {
            if (load.FilledVolume >= Waits[^1].Volume && Operation.IsPopStorageNode(vm.CurrentMoveNode)) _transporterPopTimestamps[vm] = now;
            return false;
        }
        foreach ((double volume, double seconds) in Waits)
        {
            if (load.FilledVolume < volume) continue;
            if (now - since < seconds) return false;
            break;
        }
        _transporterPopTimestamps.Remove(vm);
        return true;
    }
}
