using Engine;
using Varrow;

namespace KZRA.Core.Poolings;

/// <summary>
/// Reuses copies of templates in place of making new ones. The copies that wait belong to a scene and go with it; those
/// in use stay.
/// </summary>
public static class ObjectPooling
{
    private static readonly PoolRegistry Registry = new(
        "KZRA_ObjectPoolings", "[ObjectPooling] ", (template, id) => $"KZRA_ObjectPool: {template} - id: {id ?? "<null>"}", isKept: false);

    static ObjectPooling() => RunReset.Register(Registry.Reset);

    public static IReadOnlyList<ObjectPool> Pools => Registry.Pools;

    /// <summary>A copy of the template.</summary>
    /// <param name="parent">Where it goes; to the top level of the active scene, if left out.</param>
    /// <param name="poolIdProvider">For templates with several pools.</param>
    public static T? Spawn<T>(T? o, Transform? parent = null, IPoolIdProvider? poolIdProvider = null) where T : EngineObject =>
        Registry.Spawn(o, parent, poolIdProvider?.GetPoolId());

    /// <summary>Lets a copy wait for its next use; false if it comes from no such pool.</summary>
    public static bool Despawn(EngineObject o, IPoolIdProvider? poolIdProvider = null) => Registry.Despawn(o, poolIdProvider?.GetPoolId());

    /// <summary>Returns an object to its pool, or destroys it if it comes from none.</summary>
    public static void DespawnOrDestroy(EngineObject? o, IPoolIdProvider? poolIdProvider = null) =>
        Registry.DespawnOrDestroy(o, poolIdProvider?.GetPoolId());

    /// <summary>Takes their data from copies that show something, and empties the list.</summary>
    public static void DespawnViews<T>(List<T> views) where T : SceneComponent, ILifeCycleView
    {
        foreach (T view in views)
        {
            view.TearDown();
            DespawnOrDestroy(view);
        }
        views.Clear();
    }

    /// <summary>Clears the pool of a template or a copy; false if there was nothing to destroy.</summary>
    public static bool ClearPool(EngineObject o, bool includeInstanceds = false, IPoolIdProvider? poolIdProvider = null) =>
        FindPool(o, poolIdProvider)?.Clear(includeInstanceds) == true;

    public static ObjectPool GetOrCreatePool(EngineObject o, IPoolIdProvider? poolIdProvider = null) =>
        Registry.GetOrCreatePool(o, poolIdProvider?.GetPoolId());

    /// <summary>Finds a pool by its template or by one of its copies.</summary>
    public static ObjectPool? FindPool(EngineObject o, IPoolIdProvider? poolIdProvider = null) =>
        Registry.FindPool(o, poolIdProvider?.GetPoolId());

    public static void RemoveAndDestroyPool(ObjectPool pool) => Registry.RemoveAndDestroyPool(pool);
}
