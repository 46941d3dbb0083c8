using Engine;
using KZRA.Core.CallbackLists;

namespace SmartSpawner;

/// <summary>Lets code hear of a spawner's lists.</summary>
public sealed class SpawnerGeneralHandler_Callbacks : SceneComponent, ISpawnerGeneralHandler
{
    private CallbackList<SpawnerGeneralHandler_Callbacks, ISmartSpawner>? _onAfterDespawn, _onAfterSpawn, _onBeforeDespawn, _onBeforeSpawn;

    public event Action<SpawnerGeneralHandler_Callbacks, ISmartSpawner>? OnAfterDespawn
    {
        add => _onAfterDespawn += value;
        remove => _onAfterDespawn -= value;
    }

    public event Action<SpawnerGeneralHandler_Callbacks, ISmartSpawner>? OnAfterSpawn
    {
        add => _onAfterSpawn += value;
        remove => _onAfterSpawn -= value;
    }

    public event Action<SpawnerGeneralHandler_Callbacks, ISmartSpawner>? OnBeforeDespawn
    {
        add => _onBeforeDespawn += value;
        remove => _onBeforeDespawn -= value;
    }

    public event Action<SpawnerGeneralHandler_Callbacks, ISmartSpawner>? OnBeforeSpawn
    {
        add => _onBeforeSpawn += value;
        remove => _onBeforeSpawn -= value;
    }

    public void BeforeSpawn(ISmartSpawner spawner) => _onBeforeSpawn?.Invoke(this, spawner);

    public void AfterSpawn(ISmartSpawner spawner) => _onAfterSpawn?.Invoke(this, spawner);

    public void BeforeDespawn(ISmartSpawner spawner) => _onBeforeDespawn?.Invoke(this, spawner);

    public void AfterDespawn(ISmartSpawner spawner) => _onAfterDespawn?.Invoke(this, spawner);
}
