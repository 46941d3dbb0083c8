using Engine;

namespace OstrelExtra;

/// <summary>Plays copies of an effect. Each goes when it has ended.</summary>
public sealed class ParticleSpawner : SceneComponent
{
    [Needed] public ParticleEffect prefab = null!;

    /// <summary>Left out, the effects stand below this object.</summary>
    public Transform? spawnRoot;
    public bool spawnOnEnable, despawnOnDisable = true;

    private readonly List<ParticleEffect> _actives = [];

    public IReadOnlyList<ParticleEffect> Actives => _actives;

    public void Spawn()
    {
        if (Pooling.Pooling.Spawn(prefab, spawnRoot.OrNull() ?? Transform) is not { } effect) return;
        (effect.Transform.LocalPosition, effect.Transform.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        effect.Play();
        _actives.Add(effect);
    }

    public void DespawnAll()
    {
        foreach (ParticleEffect effect in _actives) Pooling.Pooling.DespawnOrDestroy(effect);
        _actives.Clear();
    }

    /// <summary>Takes those out of a list that have ended or are gone.</summary>
    internal static void DespawnEnded(List<ParticleEffect> effects)
    {
        for (int i = effects.Count - 1; i >= 0; i--)
        {
            ParticleEffect effect = effects[i];
            if (effect.Exists() && effect.IsAlive()) continue;
            Pooling.Pooling.DespawnOrDestroy(effect);
            effects.RemoveAt(i);
        }
    }

    protected override void OnEnabled()
    {
        if (spawnOnEnable) Spawn();
    }

    protected override void OnDisabled()
    {
        if (despawnOnDisable) DespawnAll();
    }

    protected override void OnUpdate() => DespawnEnded(_actives);
}
