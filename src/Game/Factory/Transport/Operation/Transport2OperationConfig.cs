using Brackwen.MachineFeatureV2;
using Brackwen.StorageFeature;
using Engine;
using GameFrameworkV1;

namespace Brackwen.TransportFeature;

/// <summary>Where a fleet works, and who tells it what to do.</summary>
public interface ITransport2OperationConfig
{
    IReadOnlyList<IStorage2Pointer> PopStoragePointers { get; }
    IReadOnlyList<IStorage2Pointer> PushStoragePointers { get; }

    /// <summary>Null if anyone may work anywhere.</summary>
    Transport2StorageUsageSet? StorageUsageSet { get; }

    ITransport2OperationInstructor CreateInstructor(Transport2OperationVM operation);
}

public sealed class Transport2OperationConfig : AssetContentSaveless, ITransport2OperationConfig
{
    /// <summary>Where the fleet takes packages from, besides the lines of machines that name it.</summary>
    public List<Storage2Pointer> popStoragePointers = [];

    /// <summary>Where the fleet brings packages; lines that name it come on top.</summary>
    public List<Storage2Pointer> pushStoragePointers = [];

    [Needed] public ATransport2OperationInstructorConfig instructorConfig = null!;

    public Transport2StorageUsageSet? storageUsageSet;

    public IReadOnlyList<IStorage2Pointer> PopStoragePointers { get; private set; } = [];

    public IReadOnlyList<IStorage2Pointer> PushStoragePointers { get; private set; } = [];

    public Transport2StorageUsageSet? StorageUsageSet => storageUsageSet;

    public ITransport2OperationInstructor CreateInstructor(Transport2OperationVM operation) => instructorConfig.CreateInstructor(operation);

    protected override void DoInitBind()
    {
        base.DoInitBind();
        MachineSlotLine[] lines = [.. this.FindMachineLines()];
        PopStoragePointers = [.. popStoragePointers, .. lines.Where(line => line.emptiedBy.Contains(this)).Select(static line => line.outputPointer!),
            .. lines.Where(line => line.soldBy.Contains(this)).SelectMany(static line => line.goodsPointers)];
        PushStoragePointers = [.. pushStoragePointers, .. lines.Where(line => line.filledBy.Contains(this)).Select(static line => line.inputPointer!)];
    }
}

/// <summary>Which storages to leave alone.</summary>
public interface ITransport2StorageFilter
{
    bool IsValid(IStorage2 storage);
}

/// <summary>Knows which vehicle works at which storage, across fleets.</summary>
public sealed class Transport2StorageUsageSet : AssetContentSaveless
{
    /// <summary>Storages where any number of vehicles can work at once.</summary>
    public List<Storage2> freeUseStorages = [];

    private readonly Dictionary<IStorage2, List<object>> _storageUsages = [];

    public bool IsStorageOccupied(IStorage2 storage) => _storageUsages.TryGetValue(storage, out List<object>? users) && users.Count > 0;

    public void OccupyStorage(IStorage2 storage, object user)
    {
        if (freeUseStorages.Contains(storage)) return;
        if (!_storageUsages.TryGetValue(storage, out List<object>? users)) _storageUsages[storage] = users = [];
        users.Add(user);
    }

    public void ReleaseStorage(IStorage2 storage, object user) => _storageUsages.GetValueOrDefault(storage)?.Remove(user);

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        _storageUsages.Clear();
    }
}

/// <summary>Lets only storages pass where a vehicle is at work.</summary>
public sealed class Transport2StorageUsageFilter : AssetContentSaveless, ITransport2StorageFilter
{
    [Needed] public Transport2StorageUsageSet usageSet = null!;

    public bool IsValid(IStorage2 storage) => usageSet.IsStorageOccupied(storage);
}
