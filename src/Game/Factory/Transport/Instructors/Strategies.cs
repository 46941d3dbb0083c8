/*
 * Decides for one transporter at a time where it loads, unloads or rests. CreateInstruction hands
 * over to the DoCreateInstruction of a strategy. DefaultPop and DefaultPush rank the storage
 * pointers of the operation config with AddNearestFirst, drop the storages that IsFree turns down,
 * and then weigh content, room, filters and limits; DefaultRest needs none of that. A strategy
 * returns its instruction or null and does not enter it in the instructor, whose Instructions it
 * reads through IsFree. DefaultPush also remembers between calls, in _served, who got something
 * last.
 */
using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
using Engine;
using GameFrameworkV1;

namespace Brackwen.TransportFeature;

/// <summary>What a transporter could do now; null if there is nothing of the kind.</summary>
public interface ITransport2InstructorStrategy
{
    Transporter2Instruction? CreateInstruction(
        ITransport2OperationInstructor instructor, Transport2OperationVM operationVM, Transporter2VM transporterVM);
}

public abstract class Transport2InstructorStrategy : AssetContentSaveless, ITransport2InstructorStrategy
{
    public Transporter2Instruction? CreateInstruction(
        ITransport2OperationInstructor instructor, Transport2OperationVM operationVM, Transporter2VM transporterVM) =>
        DoCreateInstruction(instructor, operationVM, transporterVM);

    protected abstract Transporter2Instruction? DoCreateInstruction(
        ITransport2OperationInstructor instructor, Transport2OperationVM operationVM, Transporter2VM transporterVM);
}

public static class Transport2InstructorStrategyUtils
{
    /// <summary>Adds the storages that the transporter can reach, the nearest first; of equals, the first in the list.</summary>
    public static void AddNearestFirst(
        this List<IStorage2Pointer> result, Transport2OperationVM operationVM, IReadOnlyList<IStorage2Pointer> pointers, Transporter2VM transporter)
    {
        // Runs in step with the result: entry i of one belongs to entry i of the other. So the
        // result has to be empty at the call, or the places found here would point among older
        // entries.
        List<double> distances = Lend<List<double>>.Take();
        for (int i = 0; i < pointers.Count; i++)
        {
            double distance = operationVM.NodeWorker.GetSqrTravelDistance(transporter.CurrentMoveNode, operationVM.GetStoragePointerNode(pointers[i]));
            // Negative means that no way leads there or that one of the nodes is null, so the
            // storage is left out altogether.
            if (distance < 0) continue;
            // The search from the end stops at an equal distance, which keeps equals in the order
            // of the list. With 4 and 9 already in, another 4 passes only the 9 and lands at place
            // 1.
            int place = distances.Count;
            while (place > 0 && distances[place - 1] > distance) place--;
            distances.Insert(place, distance);
            result.Insert(place, pointers[i]);
        }
        Lend<List<double>>.Return(distances);
    }

    /// <summary>Whether no transporter has been told to do the same at the storage.</summary>
    public static bool IsFree(
        this IStorage2 storage, ITransport2OperationInstructor instructor, Transport2ActionType action, ITransport2StorageFilter? usageFilter)
    {
        // Transport2StorageUsageFilter answers true for a storage in use, so a valid one is turned
        // down here.
        if (usageFilter?.IsValid(storage) == true) return false;
        // Most of the time there are none, and to look through them would make garbage.
        if (instructor.Instructions.Count == 0) return true;
        // An earlier instruction of the asking transporter counts as well.
        // Transport2OperationVM.Instruct therefore removes those of idle transporters before new
        // ones are calculated.
        foreach (Transporter2Instruction instruction in instructor.Instructions.Values)
            if (instruction.Storage == storage && instruction.ActionType == action) return false;
        return true;
    }

    /// <summary>
    /// Looks at volume alone, not at the number of packages. A package that fills the storage
    /// exactly still fits.
    /// </summary>
    public static bool Fits(this IStorage2 storage, IPackage2 package) => storage.FilledVolume + package.VolumeCost <= storage.MaxVolume;

    /// <summary>Null if the limits leave nothing to do.</summary>
    public static Transporter2Instruction? CreatePop(
        this Transporter2VM vm, IStorage2 storage, IPackage2Filter? filter, ITransport2LimitCalculator? calculator)
    {
        (int? count, double? volume) = (null, null);
        // Without a calculator both limits stay null, which stands for no limit.
        calculator?.CalculateTransportLimit(vm.Transporter, storage, Transport2ActionType.Pop, filter, out count, out volume);
        // A comparison with null is false, so a missing limit does not block: count null with
        // volume 2.5 gives an instruction, count 0 gives null whatever the volume.
        return count < 1 || volume <= 0 ? null : new(vm.Transporter, storage, Transport2ActionType.Pop, filter, count, volume);
    }
}

/// <summary>Fetches from the nearest storage that has enough, or from the one that has most.</summary>
public sealed class Transport2InstructorStrategy_DefaultPop : Transport2InstructorStrategy
{
    public float minimumVolumeToPop;

    /// <summary>Takes from the storage that has most, not from the nearest.</summary>
    public bool balancedPop;

    /// <summary>
    /// Null lets any package pass. It is used twice: to look for a fitting package in HasEnough,
    /// and in the instruction itself.
    /// </summary>
    public AssetPackage2Filter? popPackageFilter;
    public AssetTransport2LimitCalculator? popLimitCalculator;
    public Transport2StorageUsageFilter? storageUsageFilter;

    protected override Transporter2Instruction? DoCreateInstruction(
        ITransport2OperationInstructor instructor, Transport2OperationVM operationVM, Transporter2VM transporterVM)
    {
        List<IStorage2Pointer> pointers = Lend<List<IStorage2Pointer>>.Take();
        pointers.AddNearestFirst(operationVM, operationVM.TransportGroup.OperationConfig.PopStoragePointers, transporterVM);
        List<IStorage2> candidates = Lend<List<IStorage2>>.Take();
        IStorage2? best = null;
        foreach (IStorage2Pointer pointer in pointers)
        {
            if (pointer.Storage is not { } storage || !storage.IsFree(instructor, Transport2ActionType.Pop, storageUsageFilter)) continue;
            if (!HasEnough(storage, transporterVM.Transporter.Storage)) continue;
            candidates.Add(storage);
            // The strict comparison keeps the nearer of two equally filled storages, as the
            // pointers come nearest first.
            if (best == null || storage.FilledCount > best.FilledCount) best = storage;
            if (!balancedPop) break;
        }
        Transporter2Instruction? instruction = best == null ? null : CreatePop(transporterVM, best);
        // The limits can leave nothing to do at the best storage; then other candidates get their
        // turn, nearest first. Without balancedPop the list holds one candidate at most, so the
        // result stays null.
        for (int i = 0; i < candidates.Count && instruction == null; i++)
            if (candidates[i] != best && candidates[i].FilledCount < candidates[i].MaxCount) instruction = CreatePop(transporterVM, candidates[i]);
        Lend<List<IStorage2>>.Return(candidates);
        Lend<List<IStorage2Pointer>>.Return(pointers);
        return instruction;
    }

    private Transporter2Instruction? CreatePop(Transporter2VM vm, IStorage2 storage) =>
        vm.CreatePop(storage, popPackageFilter, popLimitCalculator);

    /// <summary>
    /// Needs both the minimum volume and at least one package that passes the filter and fits into
    /// the transporter. The volume counts every package looked at, fitting or not. With a minimum
    /// of 5 and packages of 2 each, the third brings it to 6 and ends the loop if one of them fits;
    /// with a minimum of 0 a fitting package is still required.
    /// </summary>
    private bool HasEnough(IStorage2 storage, IStorage2 load)
    {
        (float volume, bool hasFitting) = (0, false);
        for (int i = 0; i < storage.Packages.Count && !(hasFitting && volume >= minimumVolumeToPop); i++)
        {
            IPackage2 package = storage.Packages[i];
            volume += package.VolumeCost;
            hasFitting |= load.Fits(package) && (popPackageFilter == null || popPackageFilter.IsValid(package));
        }
        return hasFitting && volume >= minimumVolumeToPop;
    }
}

/// <summary>Brings packages to the nearest storage with room, or spreads them.</summary>
public sealed class Transport2InstructorStrategy_DefaultPush : Transport2InstructorStrategy
{
    /// <summary>No storage gets more than its share.</summary>
    public bool balancedPush;

    /// <summary>With a larger load it waits until the storage has room for so much: else it would be on the road for each package.</summary>
    public float minimumVolumeToPush;

    /// <summary>
    /// The two spreading values differ only when balancedPush is set. PickLowestByCount goes
    /// through PickEmptiest, which does not read balancedPush.
    /// </summary>
    public BalanceTypes balanceType;
    public Transport2StorageUsageFilter? storageUsageFilter;

    /// <summary>Says which packages belong into which storage.</summary>
    public Storage2PropertySet? storagePropertySet;

    /// <summary>Of equally empty storages, the last in here was the last to get something: else the nearest would get all that is short.</summary>
    [Reset] private readonly List<IStorage2> _served = [];

    public enum BalanceTypes
    {
        SpreadBalancedByCount = 0,
        SpreadBalancedByVolume = 1,

        /// <summary>The storage with the least in it gets all: by volume, whatever the name says.</summary>
        PickLowestByCount = 2,
    }

    protected override Transporter2Instruction? DoCreateInstruction(
        ITransport2OperationInstructor instructor, Transport2OperationVM operationVM, Transporter2VM transporterVM)
    {
        IStorage2 load = transporterVM.Transporter.Storage;
        if (!load.HasAnyPackage())
        {
            Log.Error($"Somehow storage of {transporterVM.Transporter} dont have first package, cancelling instruction calculation");
            return null;
        }
        List<IStorage2Pointer> pointers = Lend<List<IStorage2Pointer>>.Take();
        pointers.AddNearestFirst(operationVM, operationVM.TransportGroup.OperationConfig.PushStoragePointers, transporterVM);
        // Goes from back to front, so that a removal does not shift entries still to be checked.
        // What remains is also the number of storages among which PickNearest divides.
        for (int i = pointers.Count - 1; i >= 0; i--)
            if (pointers[i].Storage is not { } storage || !storage.IsFree(instructor, Transport2ActionType.Push, storageUsageFilter)
                || !FilterOf(storage).AnyValidPackage(load)) pointers.RemoveAt(i);
        Transporter2Instruction? instruction =
            balanceType == BalanceTypes.PickLowestByCount ? PickEmptiest(pointers, transporterVM) : PickNearest(pointers, transporterVM);
        Lend<List<IStorage2Pointer>>.Return(pointers);
        return instruction;
    }

    private Transporter2Instruction? PickEmptiest(List<IStorage2Pointer> pointers, Transporter2VM vm)
    {
        IStorage2? emptiest = null;
        foreach (IStorage2Pointer pointer in pointers)
        {
            IStorage2 storage = pointer.Storage!;
            if (!CanFitMore(storage, vm.Transporter.Storage, null) || !HasEnoughRoom(storage, vm.Transporter.Storage)) continue;
            int compared = emptiest == null ? -1 : storage.FilledVolume.CompareTo(emptiest.FilledVolume);
            // A storage never served has index −1 and so goes before all served ones. With A
            // nearer than B and both equally full, A is chosen first, then B, as −1 is less than
            // 0, then A again.
            if (compared < 0 || compared == 0 && _served.IndexOf(storage) < _served.IndexOf(emptiest!)) emptiest = storage;
        }
        if (emptiest == null) return null;
        // Moves the storage to the end, so each is in the list once and the order tells who waited
        // longest. This happens when the instruction is made, not when the packages arrive.
        _served.Remove(emptiest);
        _served.Add(emptiest);
        return new(vm.Transporter, emptiest, Transport2ActionType.Push);
    }

    /// <summary>
    /// Takes the first storage with room. With balancedPush, a storage that already has its share
    /// is passed over, and the instruction is limited to what is missing there.
    /// </summary>
    private Transporter2Instruction? PickNearest(List<IStorage2Pointer> pointers, Transporter2VM vm)
    {
        (long count, double volume) = (0, 0);
        // Storages without room count too: they are sorted out only in the second loop, but their
        // content belongs to the total that is shared.
        foreach (IStorage2Pointer pointer in pointers)
            (count, volume) = (count + pointer.Storage!.FilledCount, volume + pointer.Storage.FilledVolume);
        foreach (IStorage2Pointer pointer in pointers)
        {
            IStorage2 storage = pointer.Storage!;
            IPackage2Filter? filter = FilterOf(storage);
            if (!CanFitMore(storage, vm.Transporter.Storage, filter) || !HasEnoughRoom(storage, vm.Transporter.Storage)) continue;
            Transporter2Instruction push = new(vm.Transporter, storage, Transport2ActionType.Push, filter);
            if (!balancedPush) return push;
            // Only what the filter of this storage accepts is added to the total, so the share can
            // differ from storage to storage.
            filter.CalculateValidPackages(vm.Transporter.Storage.Packages, out int carriedCount, out double carriedVolume);
            // With volumes of 6 and 2 and a carried 2 the share is 5: the first storage is 1 over
            // and is skipped, the second may get 3.
            double volumeLeft = (volume + carriedVolume) / pointers.Count - storage.FilledVolume;
            // Rounded up, since packages cannot be split. With three storages of 1 each and one
            // carried package, 4 / 3 becomes 2 and leaves room for 1; rounded down, nobody would
            // get it.
            int countLeft = (int)Math.Ceiling((double)(count + carriedCount) / pointers.Count) - storage.FilledCount;
            if (balanceType == BalanceTypes.SpreadBalancedByVolume ? volumeLeft <= 0 : countLeft <= 0) continue;
            return balanceType == BalanceTypes.SpreadBalancedByVolume
                ? push with { ActionVolumeLimit = volumeLeft }
                : push with { ActionCountLimit = countLeft };
        }
        return null;
    }

    /// <summary>
    /// The smallest of three volumes is asked for, so that a small load or a small storage does not
    /// wait forever. With a minimum of 10 and a load of 4, room for 4 is enough; a storage of 3 in
    /// all has to be empty.
    /// </summary>
    private bool HasEnoughRoom(IStorage2 storage, IStorage2 load) =>
        storage.MaxVolume - storage.FilledVolume >= Math.Min(minimumVolumeToPush, Math.Min(load.FilledVolume, storage.MaxVolume));

    /// <summary>
    /// Null without a property set, and CanFitMore then accepts any package.
    /// </summary>
    private IPackage2Filter? FilterOf(IStorage2 storage)
    {
        IPackage2Filter? filter = null;
        if (storagePropertySet != null) storagePropertySet.GetPackageFilterForStorage(storage, out filter);
        return filter;
    }

    /// <summary>
    /// One more by count and one accepted package that fits by volume are enough; the whole load
    /// need not fit.
    /// </summary>
    private static bool CanFitMore(IStorage2 storage, IStorage2 load, IPackage2Filter? filter)
    {
        if (storage.FilledCount + 1 > storage.MaxCount) return false;
        for (int i = 0; i < load.Packages.Count; i++)
            if (filter?.IsValid(load.Packages[i]) != false && storage.Fits(load.Packages[i])) return true;
        return false;
    }
}

/// <summary>
/// Has no condition and so never returns null. Its instruction names no storage, so it does not
/// make one taken for IsFree.
/// </summary>
public sealed class Transport2InstructorStrategy_DefaultRest : Transport2InstructorStrategy
{
    protected override Transporter2Instruction? DoCreateInstruction(
        ITransport2OperationInstructor instructor, Transport2OperationVM operationVM, Transporter2VM transporterVM) =>
        new(transporterVM.Transporter, null, Transport2ActionType.MoveToRest);
}
