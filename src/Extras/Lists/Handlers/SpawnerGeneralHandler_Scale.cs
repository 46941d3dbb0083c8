using Engine;

namespace SmartSpawner;

/// <summary>Gives things one size while a list is made, and another when it is there.</summary>
public sealed class SpawnerGeneralHandler_Scale : SceneComponent, ISpawnerGeneralHandler
{
    public Transform[] targets = [];
    public Vector3 beforeSpawnScale = Vector3.One;
    public Vector3 afterSpawnScale = Vector3.One;

    public void BeforeSpawn(ISmartSpawner spawner) => Scale(beforeSpawnScale);

    public void AfterSpawn(ISmartSpawner spawner) => Scale(afterSpawnScale);

    private void Scale(Vector3 scale)
    {
        foreach (Transform target in targets) target.LocalScale = scale;
    }
}
