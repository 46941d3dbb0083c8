using System.Diagnostics.CodeAnalysis;

namespace SmartSpawner;

/// <summary>Decides which places of a long list have a view.</summary>
public interface ISpawnerRecyclerHandler
{
    /// <summary>Other places may need a view now.</summary>
    event Action<ISpawnerRecyclerHandler>? OnPossibleRecyclingChanged;

    /// <summary>Unlike elsewhere, the last one that wants to answers.</summary>
    bool ShouldProvideRecyclerHolderPrefabFor(ISmartSpawner spawner, object? data, int index);

    /// <summary>Gives the template of a row's place.</summary>
    ISpawnerRecyclerHolder? ProviderRecyclerHolder(ISmartSpawner spawner, object? data, int index);

    bool ShouldHolderHaveContent(ISmartSpawner spawner, ISpawnerRecyclerHolder holder);

    bool DoCustomHolderSpawnBehavior(
        ISmartSpawner spawner, ISpawnerRecyclerHolder prefab, Engine.Transform? parent, object? data,
        [NotNullWhen(true)] out ISpawnerRecyclerHolder? instance)
    {
        instance = null;
        return false;
    }

    bool DoCustomHolderDespawnBehavior(ISmartSpawner spawner, ISpawnerRecyclerHolder instance, object? data) => false;

    void AfterHolderSpawned(ISmartSpawner spawner, ISpawnerRecyclerHolder holder, object? data) { }

    void BeforeHolderDespawn(ISmartSpawner spawner, ISpawnerRecyclerHolder holder, object? data) { }
}
