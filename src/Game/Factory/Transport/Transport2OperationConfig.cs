using Brackwen.StorageFeature;
using GameFrameworkV1;

namespace Brackwen.TransportFeature;

/// <summary>Where a fleet works.</summary>
public interface ITransport2OperationConfig
{
    IReadOnlyList<IStorage2Pointer> PopStoragePointers { get; }
    IReadOnlyList<IStorage2Pointer> PushStoragePointers { get; }
}

public sealed class Transport2OperationConfig : AssetContentSaveless, ITransport2OperationConfig
{
    /// <summary>Where it takes packages from.</summary>
    public List<Storage2Pointer> popStoragePointers = [];

    /// <summary>Where it brings them.</summary>
    public List<Storage2Pointer> pushStoragePointers = [];

    public IReadOnlyList<IStorage2Pointer> PopStoragePointers => popStoragePointers;

    public IReadOnlyList<IStorage2Pointer> PushStoragePointers => pushStoragePointers;
}
