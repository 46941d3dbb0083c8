using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>Keeps as many copies of a template as it is told to.</summary>
public class SimpleSpawner : SceneComponent
{
    /// <summary>Where the copies stand; below this object, if left out.</summary>
    public Transform? customSpawnRoot;

    [Authored] private EngineObject? _prefab;

    /// <summary>Destroys what stands below the spawn root when the spawner wakes up.</summary>
    public bool clearRootOnAwake;

    /// <summary>Reuses copies in place of making new ones.</summary>
    public bool usePooling = true;

    /// <summary>A new count begins with new copies.</summary>
    public bool despawnBeforeSpawn;
    public bool despawnOnDisable;

    /// <summary>Puts each copy where the spawn root is.</summary>
    public bool spawnResetTransform = true;

    /// <summary>Gives it the root's size too.</summary>
    public bool spawnResetScale = true;

    public DesignerEvent<EngineObject?> onSpawned = new();
    public DesignerEvent<EngineObject?> onDespawned = new();

    private readonly List<EngineObject?> _spawneds = [];

    public Transform SpawnRoot => customSpawnRoot.OrNull() ?? Transform;

    public virtual EngineObject? Prefab => _prefab;

    /// <summary>The copies, the oldest first; null where none could be made.</summary>
    public IReadOnlyList<EngineObject?> Spawneds => _spawneds;

    /// <summary>Copies of the former template stay.</summary>
    public void SetPrefab(EngineObject? template) => _prefab = template;

    /// <summary>Makes or takes away copies until there are so many; the oldest stay.</summary>
    public void Spawn(int count)
    {
        if (despawnBeforeSpawn) DespawnAll();
        if (!Prefab.Exists()) return;
        while (_spawneds.Count < count) SpawnOne();
        while (_spawneds.Count > Math.Max(count, 0))
        {
            EngineObject? last = _spawneds[^1];
            _spawneds.RemoveAt(_spawneds.Count - 1);
            DespawnOne(last);
        }
    }

    /// <summary>Makes each copy when it is asked for.</summary>
    public IEnumerable<EngineObject?> SpawnMore(int count)
    {
        if (!Prefab.Exists()) yield break;
        for (int i = 0; i < count; i++) yield return SpawnOne();
    }

    public void Despawn(EngineObject? instance)
    {
        _spawneds.Remove(instance);
        DespawnOne(instance);
    }

    public void DespawnAll()
    {
        EngineObject?[] all = [.. _spawneds];
        _spawneds.Clear();
        foreach (EngineObject? instance in all) DespawnOne(instance);
    }

    protected override void OnCreated()
    {
        if (clearRootOnAwake) SpawnRoot.ClearChildren();
    }

    protected override void OnDisabled()
    {
        if (despawnOnDisable) DespawnAll();
    }

    private EngineObject? SpawnOne()
    {
        EngineObject? instance = null;
        if (Prefab.OrNull() is { } template)
        {
            if (usePooling) instance = Pooling.Pooling.Spawn(template, SpawnRoot);
            instance ??= template.Clone(SpawnRoot.Object);
            if (spawnResetTransform) ObjectUtils.GetGameObject(instance)?.Transform.ResetToIdentity(spawnResetScale);
        }
        _spawneds.Add(instance);
        onSpawned.Invoke(instance);
        return instance;
    }

    private void DespawnOne(EngineObject? instance)
    {
        if (!instance.Exists()) return;
        if (!usePooling || !Pooling.Pooling.Despawn(instance)) (ObjectUtils.GetGameObject(instance) ?? instance).Destroy();
        onDespawned.Invoke(instance);
    }
}
