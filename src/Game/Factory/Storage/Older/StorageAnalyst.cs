using Engine;
using KZRA.Core;

/// <summary>Measures for whoever tunes the factory how busy a storage is.</summary>
public sealed class StorageAnalyst : SceneComponent
{
    private IStorageController? _storage;
    private IStorageData? _followed;
    private float? _oldCount;

    // All volumes and seconds count from the start of the component.

    public float PushedCount { get; private set; }

    public float PoppedCount { get; private set; }

    public float LifeTime { get; private set; }

    public float EmptyTime { get; private set; }

    public float FullTime { get; private set; }

    /// <summary>How long others had to wait for it.</summary>
    public float ApproxQueueTime { get; private set; }

    public IStorageController? Storage => this.AutoGetAndCache(ref _storage, includeInactive: true);

    /// <summary>The volume that goes in and out in a second.</summary>
    public float AvgTimePerAction => PerSecond(PushedCount + PoppedCount);

    public float QueueJamRatio => PerSecond(ApproxQueueTime);

    public float FullRatio => PerSecond(FullTime);

    public float UnoptimizedRatio => PerSecond(EmptyTime + FullTime);

    protected override void OnStarted()
    {
        _followed = Storage?.Data;
        _followed?.OnChanged += OnStorageChanged;
    }

    protected override void OnDestroyed() => _followed?.OnChanged -= OnStorageChanged;

    protected override void OnUpdate()
    {
        if (Storage is not { Data: { } data } storage) return;
        float step = FrameTime.Step;
        LifeTime += step;
        if (data.Volume <= 0) EmptyTime += step;
        else if (data.Volume >= data.VolumeCapacity) FullTime += step;
        if (storage.NetCount != data.Volume) ApproxQueueTime += step;
    }

    private float PerSecond(float amount) => LifeTime > 0 ? amount / LifeTime : 0;

    /// <summary>The first change only says where counting begins.</summary>
    private void OnStorageChanged()
    {
        float volume = _followed!.Volume, change = volume - (_oldCount ?? volume);
        _oldCount = volume;
        if (change > 0) PushedCount += change;
        else PoppedCount -= change;
    }
}
