using System.Diagnostics.CodeAnalysis;
using Engine;

namespace SmartSpawner;

/// <summary>Makes a view for each item of a list.</summary>
public interface ISmartSpawner
{
    void SmartSpawn(IEnumerable<object?>? data);
    void SmartDespawn();
}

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

/// <summary>Decides which items a spawner shows, and in which order.</summary>
public interface ISpawnerListInterceptor
{
    IEnumerable<object?>? Intercept(ISmartSpawner spawner, IEnumerable<object?>? list);
}

/// <summary>Can decide anew while the list is shown: it is made again then.</summary>
public interface ISpawnerListMutableInterceptor : ISpawnerListInterceptor
{
    event Action<ISpawnerListMutableInterceptor>? OnMutableInterceptorChanged;
}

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

/// <summary>Hears of whole lists that come and go.</summary>
public interface ISpawnerGeneralHandler
{
    void BeforeSpawn(ISmartSpawner spawner) { }
    void AfterSpawn(ISmartSpawner spawner) { }
    void BeforeDespawn(ISmartSpawner spawner) { }
    void AfterDespawn(ISmartSpawner spawner) { }
}
