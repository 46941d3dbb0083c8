using Engine;
using KZRA.Core.CallbackLists;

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

/// <summary>Stands for another storage, which can change.</summary>
public sealed class BridgeStorage : WorldSub, IStorageController
{
    public AStackStorage? target;

    private readonly Listening _toTarget = new();

    public AStackStorage? Target
    {
        get => target.OrNull();
        set
        {
            target = value;
            Follow();
            OnChanged.Invoke();
        }
    }

    /// <summary>Something came or went there, or it is another storage now.</summary>
    public CallbackList OnChanged { get; set; } = new();

    public IStorageData? Data => Target?.Data;

    public float NetCount => Target?.NetCount ?? 0;

    public void Setup(IStorageData data) => Target?.Setup(data);

    protected override void OnCreated() => Follow();

    protected override void OnDestroyed() => _toTarget.End();

    private void Follow()
    {
        _toTarget.End();
        if (Target is { } storage) _toTarget.Begin(storage.OnChanged, OnChanged.Invoke);
    }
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
