using System.Diagnostics.CodeAnalysis;
using Engine;

namespace SmartSpawner;

/// <summary>Hears of each view, and can make and remove it in its own way: then the other handlers are not asked.</summary>
public interface ISpawnerSpawnHandler
{
    bool DoCustomSpawnBehavior(
        ISmartSpawner spawner, EngineObject prefab, Transform? parent, object? data, [NotNullWhen(true)] out EngineObject? instance)
    {
        instance = null;
        return false;
    }

    bool DoCustomDespawnBehavior(ISmartSpawner spawner, EngineObject instance, object? data) => false;

    void AfterObjectSpawned(ISmartSpawner spawner, EngineObject instance, object? data) { }

    void BeforeObjectDespawn(ISmartSpawner spawner, EngineObject instance, object? data) { }
}
