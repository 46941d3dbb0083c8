using Engine;

namespace SmartSpawner;

/// <summary>
/// Makes a view for each item of a list. What differs from list to list is the business of modules: which items there are,
/// what shows them and where, and what happens around it all. Modules run in the order in which they are written.
/// </summary>
public abstract class ASmartListSpawner : SceneComponent, ISmartSpawner
{
    /// <summary>
    /// What most lists need. Other target providers are asked before it, other handlers work after it.
    /// </summary>
    public CommonSpawnerModule? module;

    [Authored] private List<ISpawnerListInterceptor> _listInterceptors = [];
    [Authored] private List<ISpawnerTargetProvider> _targetProviders = [];
    [Authored] private List<ISpawnerGeneralHandler> _generalHandlers = [];
    [Authored] private List<ISpawnerSpawnHandler> _spawnHandlers = [];

    private readonly List<object?> _rawDatas = [], _finalDatas = [];
    private readonly List<EngineObject> _views = [];
    private readonly Dictionary<object, EngineObject> _dataToView = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<EngineObject, object?> _viewToData = [];

    public IReadOnlyList<ISpawnerListInterceptor> ListInterceptors => _listInterceptors;
    public IReadOnlyList<ISpawnerTargetProvider> TargetProviders => field ??= module == null ? _targetProviders : [.. _targetProviders, module];
    public IReadOnlyList<ISpawnerGeneralHandler> GeneralHandlers => field ??= module == null ? _generalHandlers : [module, .. _generalHandlers];
    public IReadOnlyList<ISpawnerSpawnHandler> SpawnHandlers => field ??= module == null ? _spawnHandlers : [module, .. _spawnHandlers];

    /// <summary>The items that the last list had.</summary>
    public IReadOnlyList<object?> RawDatas => _rawDatas;

    /// <summary>The items that the interceptors made of them.</summary>
    public IReadOnlyList<object?> FinalDatas => _finalDatas;

    /// <summary>In the order in which they were made.</summary>
    public IReadOnlyList<EngineObject> Views => _views;

    /// <summary>An item that stands twice in a list leads to its last view.</summary>
    public IReadOnlyDictionary<object, EngineObject> DataToView => _dataToView;

    public IReadOnlyDictionary<EngineObject, object?> ViewToData => _viewToData;

    public void SmartSpawn(IEnumerable<object?>? data) => Spawn(data);

    public void SmartDespawn() => Despawn();

    /// <summary>Leaves what is there already: only handlers take it away.</summary>
    public virtual void Spawn(IEnumerable<object?>? datas)
    {
        // Read once, and before anything is emptied: it may depend on what this spawner shows.
        List<object?>? given = datas?.ToList();
        foreach (ISpawnerGeneralHandler handler in GeneralHandlers) handler.BeforeSpawn(this);
        _rawDatas.Clear();
        _finalDatas.Clear();
        _rawDatas.AddRange(given ?? []);
        _finalDatas.AddRange(_listInterceptors.InterceptAll(this, given) ?? []);
        SpawnItems();
        foreach (ISpawnerGeneralHandler handler in GeneralHandlers) handler.AfterSpawn(this);
    }

    public virtual void Despawn()
    {
        foreach (ISpawnerGeneralHandler handler in GeneralHandlers) handler.BeforeDespawn(this);
        foreach (EngineObject view in _views) DespawnView(view, _viewToData.GetValueOrDefault(view));
        DespawnItems();
        _views.Clear();
        _rawDatas.Clear();
        _finalDatas.Clear();
        _dataToView.Clear();
        _viewToData.Clear();
        foreach (ISpawnerGeneralHandler handler in GeneralHandlers) handler.AfterDespawn(this);
    }

    /// <summary>Null if nobody has a template for the item.</summary>
    public EngineObject? SpawnView(object? data, int index)
    {
        EngineObject? prefab = FindPrefab(data, index);
        if (!prefab.Exists())
        {
            Log.Error($"{this} has no prefab provider for {data}", this);
            return null;
        }
        EngineObject view = MakeView(prefab, FindViewParent(data, index), data);
        foreach (ISpawnerSpawnHandler handler in SpawnHandlers) handler.AfterObjectSpawned(this, view, data);
        return view;
    }

    public void DespawnView(EngineObject view, object? data)
    {
        foreach (ISpawnerSpawnHandler handler in SpawnHandlers) handler.BeforeObjectDespawn(this, view, data);
        foreach (ISpawnerSpawnHandler handler in SpawnHandlers)
            if (handler.DoCustomDespawnBehavior(this, view, data)) return;
        GiveBack(view);
    }

    protected abstract void SpawnItems();

    /// <summary>Called when the views are gone already.</summary>
    protected virtual void DespawnItems() { }

    protected abstract EngineObject Take(EngineObject prefab, Transform? parent);

    protected abstract void GiveBack(EngineObject view);

    protected virtual Transform? FindViewParent(object? data, int index) => FindParent(data, index);

    protected Transform? FindParent(object? data, int index)
    {
        foreach (ISpawnerTargetProvider provider in TargetProviders)
            if (provider.ShouldProvideParentFor(this, data, index)) return provider.ProvideParent(this, data, index);
        return null;
    }

    protected void Remember(EngineObject view, object? data)
    {
        _views.Add(view);
        _viewToData[view] = data;
        if (data != null) _dataToView[data] = view;
    }

    protected void Forget(EngineObject view)
    {
        _views.Remove(view);
        if (_viewToData.Remove(view, out object? data) && data != null) _dataToView.Remove(data);
    }

    private EngineObject? FindPrefab(object? data, int index)
    {
        foreach (ISpawnerTargetProvider provider in TargetProviders)
            if (provider.ShouldProvidePrefabFor(this, data, index)) return provider.ProvidePrefab(this, data, index);
        return null;
    }

    private EngineObject MakeView(EngineObject prefab, Transform? parent, object? data)
    {
        foreach (ISpawnerSpawnHandler handler in SpawnHandlers)
            if (handler.DoCustomSpawnBehavior(this, prefab, parent, data, out EngineObject? view)) return view;
        return Take(prefab, parent);
    }
}
