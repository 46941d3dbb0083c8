using Engine;

namespace SmartSpawner;

/// <summary>Lets code hear of a spawner's lists.</summary>
public sealed class SpawnerGeneralHandler_Callbacks : SceneComponent, ISpawnerGeneralHandler
{
    public event Action<SpawnerGeneralHandler_Callbacks, ISmartSpawner>? OnAfterDespawn;

    public event Action<SpawnerGeneralHandler_Callbacks, ISmartSpawner>? OnAfterSpawn;

    public event Action<SpawnerGeneralHandler_Callbacks, ISmartSpawner>? OnBeforeDespawn;

    public event Action<SpawnerGeneralHandler_Callbacks, ISmartSpawner>? OnBeforeSpawn;

    public void BeforeSpawn(ISmartSpawner spawner) => OnBeforeSpawn?.Invoke(this, spawner);

    public void AfterSpawn(ISmartSpawner spawner) => OnAfterSpawn?.Invoke(this, spawner);

    public void BeforeDespawn(ISmartSpawner spawner) => OnBeforeDespawn?.Invoke(this, spawner);

    public void AfterDespawn(ISmartSpawner spawner) => OnAfterDespawn?.Invoke(this, spawner);
}
