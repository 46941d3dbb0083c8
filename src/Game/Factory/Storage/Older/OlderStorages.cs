using Engine;

/// <summary>A storage of the older kind, as it stands in the world.</summary>
public interface IStorageController
{
    IStorageData? Data { get; }

    /// <summary>What it will hold when all that wait for it have been served.</summary>
    float NetCount { get; }

    void Setup(IStorageData data);
}

/// <summary>What lies in a storage of the older kind.</summary>
public interface IStorageData
{
    /// <summary>One callback for everyone: add to it, take away from it.</summary>
    Action? OnChanged { get; set; }

    float Volume { get; }
    float VolumeCapacity { get; }
}

/// <summary>What is special about the storage beside it.</summary>
public sealed class StorageMeta : SceneComponent
{
    public bool noShadow;
}

/// <summary>Stands for another storage.</summary>
[DeclaredOnly]
public sealed class BridgeStorage : WorldSub, IStorageController
{
    public IStorageData? Data => null;

    public float NetCount => 0;

    public void Setup(IStorageData data) { }
}

/// <summary>Lies on the ground below what a storage holds.</summary>
[DeclaredOnly]
public sealed class StorageShadow : SceneComponent
{
    public void Setup(IStorageController storage) { }
}
