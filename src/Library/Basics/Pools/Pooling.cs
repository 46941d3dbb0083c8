using Engine;
using KZRA.Core.Poolings;

namespace OstrelExtra.Pooling;

/// <summary>Reuses copies of templates across scenes. Copies are switched on when they are used and off when they wait.</summary>
public static class Pooling
{
    private static readonly PoolRegistry Registry = new("QM_Pools", "", (template, _) => $"QM_Pool_{template}", isKept: true);

    static Pooling() => RunReset.Register(Registry.Reset);

    public static IReadOnlyList<ObjectPool> Pools => Registry.Pools;

    /// <inheritdoc cref="ObjectPooling.Spawn"/>
    public static T? Spawn<T>(T? o, Transform? parent = null) where T : EngineObject => Registry.Spawn(o, parent, null);

    /// <inheritdoc cref="ObjectPooling.Despawn"/>
    public static bool Despawn(EngineObject o) => Registry.Despawn(o, null);

    /// <inheritdoc cref="ObjectPooling.DespawnOrDestroy"/>
    public static void DespawnOrDestroy(EngineObject? o) => Registry.DespawnOrDestroy(o, null);

    /// <summary>Clears the pool of a template; false if there was nothing to destroy.</summary>
    public static bool ClearPool(EngineObject o, bool includeInstanceds = false) =>
        Registry.FindPool(o, null)?.Clear(includeInstanceds) == true;

    /// <param name="isPrefab">The object is the template; otherwise it is one of the copies, and there may be no pool.</param>
    public static ObjectPool? GetOrCreatePool(EngineObject o, bool isPrefab) =>
        isPrefab ? Registry.GetOrCreatePool(o, null) : Registry.FindPool(o, null);
}
