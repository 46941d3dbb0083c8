using Engine;
using OstrelExtra;

namespace KZRA.Core.Poolings;

/// <summary>The pools below one inactive root: one for each template and id.</summary>
/// <param name="tag">Stands before its lines in the log.</param>
/// <param name="nameOf">Names a pool after its template and id.</param>
/// <param name="isKept">The root stays when scenes change; copies are switched on and off.</param>
internal sealed class PoolRegistry(string rootName, string tag, Func<EngineObject, object?, string> nameOf, bool isKept)
{
    private readonly List<ObjectPool> _pools = [];
    private readonly Dictionary<(EngineObject Template, object? Id), ObjectPool> _poolsDict = [];
    private SceneObject? _root;

    public IReadOnlyList<ObjectPool> Pools => _pools;

    public void Reset()
    {
        _pools.Clear();
        _poolsDict.Clear();
        _root = null;
    }

    public T? Spawn<T>(T? o, Transform? parent, object? id) where T : EngineObject
    {
        if (o.Exists()) return GetOrCreatePool(o, id).Take<T>(parent);
        Log.Error($"{tag}Cannot find or create pool for {o}");
        return null;
    }

    public bool Despawn(EngineObject o, object? id)
    {
        if (FindPool(o, id) is not { } pool) return false;
        if (pool.Prefab == o)
        {
            Log.Error($"{tag}Cannot despawn prefab {o}", o);
            return false;
        }
        pool.PoolInstance(o);
        return true;
    }

    public void DespawnOrDestroy(EngineObject? o, object? id)
    {
        if (o.Exists() && !Despawn(o, id)) (ObjectUtils.GetGameObject(o) ?? o).Destroy();
    }

    public ObjectPool GetOrCreatePool(EngineObject template, object? id) =>
        _poolsDict.TryGetValue((template, id), out ObjectPool? pool) && pool.Exists() ? pool : CreatePool(template, id);

    /// <summary>Finds a pool by its template or by one of its copies.</summary>
    public ObjectPool? FindPool(EngineObject o, object? id)
    {
        if (_poolsDict.TryGetValue((o, id), out ObjectPool? known)) return known.OrNull();
        foreach (ObjectPool pool in _pools)
            if (pool.IsInstance(o) && Equals(pool.PoolId, id)) return pool.OrNull();
        return null;
    }

    public void RemoveAndDestroyPool(ObjectPool pool)
    {
        if (!pool.Exists()) return;
        _pools.Remove(pool);
        _poolsDict.Remove((pool.Prefab, pool.PoolId));
        pool.Object.DestroyNow();
    }

    private ObjectPool CreatePool(EngineObject template, object? id)
    {
        if (!_root.Exists())
        {
            _root = new(rootName) { Active = false };
            if (isKept) _root.KeepAcrossScenes();
        }
        ObjectPool pool = new SceneObject(nameOf(template, id), _root).Add<ObjectPool>();
        (pool.Prefab, pool.PoolId, pool.SwitchesCopies) = (template, id, isKept);
        _pools.RemoveAll(static old => !old.Exists());
        _pools.Add(pool);
        if (!_poolsDict.TryAdd((template, id), pool))
        {
            Log.Error($"{tag}Already contains pool - prefab: {template} - poolId: {id}");
            _poolsDict[(template, id)] = pool;
        }
        return pool;
    }
}
