using Engine;

/// <summary>A storage of the older kind, as it stands in the world.</summary>
public interface IStorageController
{
    IStorageData? Data { get; }

    /// <summary>What the storage will hold when all that wait for it have been served.</summary>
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
public sealed class BridgeStorage : WorldSub, IStorageController
{
    [Needed] public AStackStorage target = null!;

    public IStorageData? Data => target.Data;

    public float NetCount => target.NetCount;

    public void Setup(IStorageData data) => target.Setup(data);
}

/// <summary>Lies on the ground below the lowest packages of a storage.</summary>
public sealed class StorageShadow : SceneComponent
{
    /// <summary>The shadow, which is one unit wide and long.</summary>
    [Needed] public Transform quadShadow = null!;

    /// <summary>How much larger than what throws it.</summary>
    public float scale = 1.03f;

    public AStackStorage? storage;

    private int _count = -1;

    public void Setup(IStorageController ofWhat) => storage = ofWhat as AStackStorage;

    protected override void OnUpdate()
    {
        if (!storage.Exists() || storage.CurrentBaseRowCount == _count) return;
        _count = storage.CurrentBaseRowCount;
        quadShadow.Object.Active = _count > 0;
        if (_count == 0) return;
        Vector3 size = ((StackStorageData)storage.Data!).Packages[0].Size;
        quadShadow.LocalPosition = quadShadow.LocalPosition with { X = (_count - storage.MaxBaseRowCount) / 2f * size.X };
        quadShadow.LocalScale = new Vector3(_count * size.X, 1, size.Z) * scale;
    }
}
