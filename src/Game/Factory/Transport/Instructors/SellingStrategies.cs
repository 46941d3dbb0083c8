/*
 * Chooses where forklifts and trucks that serve selling orders go next. The forklift strategy
 * looks up the order of its forklift and takes the first free storage, from the nearest on, that
 * has a matching package. The truck strategy for fetching prefers a storage with goods and avoids
 * ramps that another truck has or was told to go to; the one for delivering needs no search. Both
 * searches borrow a list from a shared pool and give it back before they return, so their loops
 * must not return early. A null result means that no instruction is made.
 */
using Brackwen.OrderFeature;
using Brackwen.PackageFeature;
using Brackwen.SellingFeature;
using Brackwen.StorageFeature;
using Engine;
using OstrelExtra.Pathing;

namespace Brackwen.TransportFeature;

/// <summary>Fetches what the forklift's order needs. A forklift that only helps another one goes where a full load lies.</summary>
public sealed class Transport2InstructorStrategy_SellingForkliftPop : Transport2InstructorStrategy
{
    public AssetTransport2LimitCalculator? popLimitCalculator;
    public Transport2StorageUsageFilter? storageUsageFilter;
    public List<Transporter2> transporters = [];

    /// <summary>
    /// Filled at wake-up for the listed transporters, and left empty without an order handler; a
    /// forklift that is missing here gets no instruction.
    /// </summary>
    private readonly Dictionary<ITransporter2, IPackage2Filter> _packageFilters = [];

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        _packageFilters.Clear();
        if (World.ContentReferencing.SellingOrderHandler is not { } handler) return;
        foreach (Transporter2 transporter in transporters)
            _packageFilters[transporter] = new RuntimePackage2Filter_TransportForSawmillrder(handler, transporter);
    }

    protected override Transporter2Instruction? DoCreateInstruction(
        ITransport2OperationInstructor instructor, Transport2OperationVM operationVM, Transporter2VM transporterVM)
    {
        ITransporter2 forklift = transporterVM.Transporter;
        if (!_packageFilters.TryGetValue(forklift, out IPackage2Filter? filter)) return null;
        ISellingOrderHandler handler = World.ContentReferencing.SellingOrderHandler!;
        // What is pending counts against the order: with 10 unfulfilled and 10 pending there is
        // nothing to fetch, with 9 pending there is.
        if (handler.GetValidOrderForTransporter(forklift) is not { } order || !NeedsMore(handler, order)) return null;
        bool isHelper = handler.GetValidTransporterForOrder(order, out ITransporter2? first, out _) && first != forklift;
        List<IStorage2Pointer> pointers = Lend<List<IStorage2Pointer>>.Take();
        pointers.AddNearestFirst(operationVM, operationVM.TransportGroup.OperationConfig.PopStoragePointers, transporterVM);
        Transporter2Instruction? instruction = null;
        foreach (IStorage2Pointer pointer in pointers)
        {
            if (pointer.Storage is not { } storage || !storage.IsFree(instructor, Transport2ActionType.Pop, storageUsageFilter)) continue;
            // A helper passes by a storage that holds less than its own maximum: with room for 4,
            // a storage with 3 is skipped and one with 4 goes on to the next check.
            if (isHelper && storage.FilledVolume < forklift.Storage.MaxVolume) continue;
            // Hundreds of packages may lie here: the filter would look for the order with each.
            if (!storage.Packages.Any(order.Match)) continue;
            instruction = transporterVM.CreatePop(storage, filter, popLimitCalculator);
            break;
        }
        Lend<List<IStorage2Pointer>>.Return(pointers);
        return instruction;
    }

    private static bool NeedsMore(ISellingOrderHandler handler, Order order) => order.UnfulfilledAmount > handler.GetPendingFulfillAmount(order);

    private sealed class RuntimePackage2Filter_TransportForSawmillrder(ISellingOrderHandler handler, ITransporter2 transporter) : IPackage2Filter
    {
        /// <summary>
        /// Looks up the order anew on each call, so the filter follows the transporter to its next
        /// order and lets nothing through once pending amounts cover the rest.
        /// </summary>
        public bool IsValid(IPackage2 package) =>
            handler.GetValidOrderForTransporter(transporter) is { } order && order.Match(package) && NeedsMore(handler, order);
    }
}

/// <summary>Goes where goods wait for customers, also before there are any.</summary>
public sealed class Transport2InstructorStrategy_SellingTruckPop : Transport2InstructorStrategy
{
    [Needed] public AssetTransport2LimitCalculator limitCalculator = null!;

    protected override Transporter2Instruction? DoCreateInstruction(
        ITransport2OperationInstructor instructor, Transport2OperationVM operationVM, Transporter2VM transporterVM)
    {
        List<IStorage2Pointer> pointers = Lend<List<IStorage2Pointer>>.Take();
        pointers.AddNearestFirst(operationVM, operationVM.TransportGroup.OperationConfig.PopStoragePointers, transporterVM);
        // A truck that stands at the ramp waits there, and does not drive from one empty place to the next.
        bool canWait = operationVM.IsPopStorageNode(transporterVM.CurrentMoveNode);
        // The search runs to the end and leaves an empty storage for the first one with goods: if
        // the nearest is empty and the next two have goods, the second is taken, and the first
        // only if none has any.
        IStorage2? chosen = null;
        foreach (IStorage2Pointer pointer in pointers)
        {
            // The && binds first: a pointer without a storage is skipped in any case, an empty
            // storage only while the truck stands at a pop storage.
            if (pointer.Storage is not { } storage || canWait && !storage.HasAnyPackage()) continue;
            if (IsTaken(operationVM.GetStoragePointerNode(pointer), instructor, operationVM, transporterVM)) continue;
            // Goods that wait come before a place where none are.
            if (chosen == null || !chosen.HasAnyPackage() && storage.HasAnyPackage()) chosen = storage;
        }
        Lend<List<IStorage2Pointer>>.Return(pointers);
        return chosen == null ? null : transporterVM.CreatePop(chosen, null, limitCalculator);
    }

    /// <summary>Whether another truck has the ramp: a second one would block the street.</summary>
    private static bool IsTaken(OWNode? ramp, ITransport2OperationInstructor instructor, Transport2OperationVM operationVM, Transporter2VM except)
    {
        for (int i = 0; i < operationVM.TransporterVMs.Count; i++)
        {
            Transporter2VM other = operationVM.TransporterVMs[i];
            if (other == except || !other.Transporter.IsUnlocked.Value) continue;
            if (other.TargetMoveNode == ramp) return true;
            // TargetMoveNode may not show yet what was decided earlier in the same round, so the
            // stored instructions are checked as well; otherwise two trucks could be sent to one
            // ramp.
            if (instructor.Instructions.TryGetValue(other.Transporter, out Transporter2Instruction told) && told.Storage != null
                && operationVM.GetNodeByStorage(told.Storage) == ramp) return true;
        }
        return false;
    }
}

/// <summary>Drives to the customers.</summary>
public sealed class Transport2InstructorStrategy_SellingTruckPush : Transport2InstructorStrategy
{
    /// <summary>
    /// Uses only the first push pointer, so the config of the group needs at least one.
    /// </summary>
    protected override Transporter2Instruction? DoCreateInstruction(
        ITransport2OperationInstructor instructor, Transport2OperationVM operationVM, Transporter2VM transporterVM) =>
        new(transporterVM.Transporter, operationVM.TransportGroup.OperationConfig.PushStoragePointers[0].Storage, Transport2ActionType.Push);
}
