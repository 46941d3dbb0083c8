using Engine;

/// <summary>Gathers storages of the older kind.</summary>
public sealed class StoragePack : SceneComponent
{
    /// <summary>Each with all storages below it.</summary>
    public List<SceneObject> objects = [];

    public bool includeInactiveChilds = true;

    private List<AStackStorage>? _storages;

    public IReadOnlyList<AStackStorage> Storages => All;

    private List<AStackStorage> All => _storages ??= [.. objects.SelectMany(one => one.GetAllInChildren<AStackStorage>(includeInactiveChilds))];

    /// <summary>False if it is there already.</summary>
    public bool AddStorage(AStackStorage storage)
    {
        if (All.Contains(storage)) return false;
        All.Add(storage);
        return true;
    }

    public bool RemoveStorage(AStackStorage storage) => All.Remove(storage);
}

/// <summary>A storage stands in for another one until that is there; then it gives away what it has.</summary>
public sealed class InterimStorageAgent : WorldSub
{
    [Needed] public AStackStorage interim = null!, permanent = null!;

    /// <summary>What is hidden then, if not the storage itself.</summary>
    public Transform? interimParent;

    /// <summary>It is done for good, though the other storage may go.</summary>
    public bool disableOnReplacement = true;

    private InstantTransporter? _instantTransporter;

    protected override void OnUpdate()
    {
        bool isThere = permanent.Object.ActiveInScene;
        (interimParent.OrNull() ?? interim.Transform).Object.Active = !isThere;
        if (isThere && interim.Data is { Volume: > 0 })
        {
            if (_instantTransporter.Exists()) return;
            _instantTransporter = Object.Add<InstantTransporter>();
            (_instantTransporter.src, _instantTransporter.dst) = (interim, permanent);
            return;
        }
        _instantTransporter?.Destroy();
        _instantTransporter = null;
        if (isThere && disableOnReplacement) Enabled = false;
    }
}
