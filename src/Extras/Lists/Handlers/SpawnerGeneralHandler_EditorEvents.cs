using Engine;

namespace SmartSpawner;

/// <summary>Wires what happens to a spawner's lists to something in the scene.</summary>
public class SpawnerGeneralHandler_EditorEvents : SceneComponent, ISpawnerGeneralHandler
{
    public DesignerEvent? onAfterDespawn, onAfterSpawn, onBeforeDespawn, onBeforeSpawn;

    public void BeforeSpawn(ISmartSpawner spawner) => onBeforeSpawn?.Invoke();

    public void AfterSpawn(ISmartSpawner spawner) => onAfterSpawn?.Invoke();

    public void BeforeDespawn(ISmartSpawner spawner) => onBeforeDespawn?.Invoke();

    public void AfterDespawn(ISmartSpawner spawner) => onAfterDespawn?.Invoke();
}

/// <inheritdoc/>
public sealed class LifecycleStageSpawnerGeneralHandler : SpawnerGeneralHandler_EditorEvents;
