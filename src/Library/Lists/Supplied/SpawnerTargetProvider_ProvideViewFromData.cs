using Engine;
using KZRA.Core.MVC;
using SmartSpawner;

namespace KZRA.Supports.MVCxSpawner;

/// <summary>Shows each item of a list with the view that it asks for.</summary>
public sealed class SpawnerTargetProvider_ProvideViewFromData : SceneComponent, ISpawnerTargetProvider
{
    /// <summary>Tells the items where they are shown, if that makes a difference to them.</summary>
    public IPresentContextProvider? contextProvider;

    public bool ShouldProvidePrefabFor(ISmartSpawner spawner, object? data, int index) => data is IDataWithPresenter;

    public EngineObject? ProvidePrefab(ISmartSpawner spawner, object? data, int index) =>
        (data as IDataWithPresenter)?.GetPresenter()?.GetView(data, contextProvider.OrNull()?.GetContext(data)) as EngineObject;
}
