using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>Keeps as many copies of a template as it is told to.</summary>
public partial class SimpleSpawner : SceneComponent
{
    /// <summary>Where the copies stand; below this object, if left out.</summary>
    public Transform? customSpawnRoot;

    [Authored] private EngineObject? _prefab;
    [Authored] private ConfigBase _config = new();
    [Authored] private ConfigEvents _events = new();

    private readonly List<EngineObject?> _spawneds = [];

    public Transform SpawnRoot => customSpawnRoot.OrNull() ?? Transform;

    public virtual EngineObject? Prefab => _prefab;

    public ConfigBase Config => _config;
    public ConfigEvents Events => _events;

    /// <summary>The copies, the oldest first; null where none could be made.</summary>
    public IReadOnlyList<EngineObject?> Spawneds => _spawneds;

    /// <summary>Copies of the former template stay.</summary>
    public void SetPrefab(EngineObject? template) => _prefab = template;

    /// <summary>Makes or takes away copies until there are so many; the oldest stay.</summary>
    public void Spawn(int count)
    {
        if (_config.despawnBeforeSpawn) DespawnAll();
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
        if (_config.clearRootOnAwake) SpawnRoot.ClearChildren();
    }

    protected override void OnDisabled()
    {
        if (_config.despawnOnDisable) DespawnAll();
    }

    private EngineObject? SpawnOne()
    {
        EngineObject? instance = null;
        if (Prefab.OrNull() is { } template)
        {
            if (_config.usePooling) instance = Pooling.Pooling.Spawn(template, SpawnRoot);
            instance ??= template.Clone(SpawnRoot.Object);
            if (_config.spawnResetTransform) ObjectUtils.GetGameObject(instance)?.Transform.ResetToIdentity(_config.spawnResetScale);
        }
        _spawneds.Add(instance);
        _events.onSpawned.Invoke(instance);
        return instance;
    }

    private void DespawnOne(EngineObject? instance)
    {
        if (!instance.Exists()) return;
        if (!_config.usePooling || !Pooling.Pooling.Despawn(instance)) (ObjectUtils.GetGameObject(instance) ?? instance).Destroy();
        _events.onDespawned.Invoke(instance);
    }
}
