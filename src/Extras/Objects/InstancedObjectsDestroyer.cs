using Engine;

namespace OstrelExtra;

/// <summary>Takes things with it when it is destroyed: those that were made for its object but stand elsewhere.</summary>
public sealed class InstancedObjectsDestroyer : SceneComponent
{
    private readonly List<EngineObject> _instancedObjects = [];

    public void AddObject(EngineObject thing) => _instancedObjects.Add(thing);

    protected override void OnDestroyed()
    {
        foreach (EngineObject thing in _instancedObjects) thing.DestroyNow();
    }
}
