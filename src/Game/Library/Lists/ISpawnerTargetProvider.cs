using Engine;

namespace SmartSpawner;

/// <summary>Chooses the template of an item's view and where that goes. The first provider that wants to answers.</summary>
public interface ISpawnerTargetProvider
{
    bool ShouldProvidePrefabFor(ISmartSpawner spawner, object? data, int index) => false;
    bool ShouldProvideParentFor(ISmartSpawner spawner, object? data, int index) => false;

    /// <summary>Null for an item that gets no view.</summary>
    EngineObject? ProvidePrefab(ISmartSpawner spawner, object? data, int index) => null;

    /// <summary>Null for the top level of the scene.</summary>
    Transform? ProvideParent(ISmartSpawner spawner, object? data, int index) => null;
}
