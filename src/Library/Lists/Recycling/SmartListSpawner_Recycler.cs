/*
 * Gives each item that has a template a place, and a view only while a handler wants that place
 * filled. Spawn has the base build the list, lays the places out, fills those in sight and then
 * listens to the handlers, whose events lead back to RefreshAllHolders. There Fill and Empty move
 * views in and out and keep _held in step.
 */
using Engine;
using Pools = OstrelExtra.Pooling.Pooling;

namespace SmartSpawner;

/// <summary>
/// For long lists: makes a light place for each item, and views only for the places in sight. Views that leave it serve those
/// that come.
/// </summary>
public sealed class SmartListSpawner_Recycler : ASmartListSpawner
{
    [Authored] private List<ISpawnerRecyclerHandler> _recyclerHandlers = [];

    private readonly List<ISpawnerRecyclerHolder> _holders = [];
    /// <summary>
    /// Compares by reference, so equal but separate objects keep their own places. Null items are
    /// not entered, and an object listed twice leads to its last place.
    /// </summary>
    private readonly Dictionary<object, ISpawnerRecyclerHolder> _dataToHolder = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<ISpawnerRecyclerHolder, object?> _holderToData = [];
    private readonly Dictionary<ISpawnerRecyclerHolder, EngineObject> _held = [];

    public IReadOnlyList<ISpawnerRecyclerHandler> RecyclerHandlers => _recyclerHandlers;

    /// <summary>In the order of the list.</summary>
    public IReadOnlyList<ISpawnerRecyclerHolder> Holders => _holders;

    public IReadOnlyDictionary<object, ISpawnerRecyclerHolder> DataToHolder => _dataToHolder;

    public IReadOnlyDictionary<ISpawnerRecyclerHolder, object?> HolderToData => _holderToData;

    public override void Spawn(IEnumerable<object?>? datas)
    {
        base.Spawn(datas);
        // New places all stand in one until they are laid out, and all of them would be in sight.
        if (_holders.Count > 0) (_holders[^1] as SceneComponent)?.UiRect?.ParentRect?.RebuildLayout();
        RefreshAllHolders();
        // Comes last, so that no handler's event starts a refresh through this subscription before
        // the places are laid out.
        Follow(true);
    }

    public override void Despawn()
    {
        // Stops listening first, or an event during the removal could refresh places that are
        // already going.
        Follow(false);
        base.Despawn();
    }

    /// <summary>Gives views to the places that have come into sight, and takes them from those that have left it.</summary>
    public void RefreshAllHolders()
    {
        for (int i = 0; i < _holders.Count; i++)
        {
            ISpawnerRecyclerHolder holder = _holders[i];
            bool isNeeded = ShouldHaveContent(holder);
            if (isNeeded && !holder.IsHolding) Fill(holder, i);
            else if (!isNeeded && holder.IsHolding) Empty(holder);
        }
    }

    /// <summary>Null if nobody has a template for the item's place.</summary>
    public ISpawnerRecyclerHolder? SpawnHolder(object? data, int index)
    {
        ISpawnerRecyclerHolder? prefab = null;
        // A later handler overrides an earlier one, even with null: if the first gives a template
        // and the second wants to answer but gives null, the item gets no place.
        foreach (ISpawnerRecyclerHandler handler in _recyclerHandlers)
            if (handler.ShouldProvideRecyclerHolderPrefabFor(this, data, index)) prefab = handler.ProviderRecyclerHolder(this, data, index);
        if (!prefab.Exists())
        {
            Log.Error($"{this} has no prefab provider for holder {data}", this);
            return null;
        }
        ISpawnerRecyclerHolder holder = MakeHolder(prefab, FindParent(data, index), data);
        foreach (ISpawnerRecyclerHandler handler in _recyclerHandlers) handler.AfterHolderSpawned(this, holder, data);
        return holder;
    }

    public void DespawnHolder(ISpawnerRecyclerHolder holder, object? data)
    {
        // Each handler hears of the removal before one may take it over. The first that does ends
        // the method, and the pool is not used.
        foreach (ISpawnerRecyclerHandler handler in _recyclerHandlers) handler.BeforeHolderDespawn(this, holder, data);
        foreach (ISpawnerRecyclerHandler handler in _recyclerHandlers)
            if (handler.DoCustomHolderDespawnBehavior(this, holder, data)) return;
        Pools.DespawnOrDestroy((EngineObject)holder);
    }

    protected override void SpawnItems()
    {
        for (int i = 0; i < FinalDatas.Count; i++)
        {
            if (SpawnHolder(FinalDatas[i], i) is not { } holder) continue;
            _holders.Add(holder);
            _holderToData[holder] = FinalDatas[i];
            if (FinalDatas[i] is { } data) _dataToHolder[data] = holder;
        }
    }

    protected override void DespawnItems()
    {
        foreach (ISpawnerRecyclerHolder holder in _holders)
        {
            // The view has to leave before its place is given back, or it could go along as a
            // child.
            if (holder.IsHolding) holder.Release();
            DespawnHolder(holder, _holderToData.GetValueOrDefault(holder));
        }
        _holders.Clear();
        _dataToHolder.Clear();
        _holderToData.Clear();
        _held.Clear();
    }

    /// <summary>
    /// Views start under the spawner itself. A CommonRecyclerHolder moves them in on Hold and back
    /// to their former parent on Release.
    /// </summary>
    protected override Transform FindViewParent(object? data, int index) => Transform;

    protected override EngineObject Take(EngineObject prefab, Transform? parent) => Pools.Spawn(prefab, parent)!;

    protected override void GiveBack(EngineObject view) => Pools.DespawnOrDestroy(view);

    private ISpawnerRecyclerHolder MakeHolder(ISpawnerRecyclerHolder prefab, Transform? parent, object? data)
    {
        foreach (ISpawnerRecyclerHandler handler in _recyclerHandlers)
            if (handler.DoCustomHolderSpawnBehavior(this, prefab, parent, data, out ISpawnerRecyclerHolder? holder)) return holder;
        return (ISpawnerRecyclerHolder)Pools.Spawn((EngineObject)prefab, parent)!;
    }

    private bool ShouldHaveContent(ISpawnerRecyclerHolder holder)
    {
        // One handler that says yes is enough; without handlers no place gets a view.
        foreach (ISpawnerRecyclerHandler handler in _recyclerHandlers)
            if (handler.ShouldHolderHaveContent(this, holder)) return true;
        return false;
    }

    private void Fill(ISpawnerRecyclerHolder holder, int index)
    {
        object? data = _holderToData[holder];
        // Without a view the place stays empty, and each later refresh tries again while it is in
        // sight.
        if (SpawnView(data, index) is not { } view) return;
        Remember(view, data);
        _held[holder] = view;
        holder.Hold(view);
    }

    private void Empty(ISpawnerRecyclerHolder holder)
    {
        // Release comes first, so that the view is out of its place before it is given back. A
        // holder without an entry in _held is only released.
        holder.Release();
        if (!_held.Remove(holder, out EngineObject? view)) return;
        Forget(view);
        DespawnView(view, _holderToData[holder]);
    }

    private void Follow(bool follow)
    {
        foreach (ISpawnerRecyclerHandler handler in _recyclerHandlers)
        {
            // Removing before adding keeps a single subscription, even if Spawn runs twice without
            // Despawn between; otherwise one event would refresh twice.
            handler.OnPossibleRecyclingChanged -= RecyclingHandler_OnPossibleRecyclingChanged;
            if (follow) handler.OnPossibleRecyclingChanged += RecyclingHandler_OnPossibleRecyclingChanged;
        }
    }

    private void RecyclingHandler_OnPossibleRecyclingChanged(ISpawnerRecyclerHandler handler) => RefreshAllHolders();
}
