using Engine;
using KZRA.Core.MVC;

namespace SmartSpawner;

/// <summary>Puts something between every few items of a list, such as a line. It also is the target provider for it.</summary>
public sealed class ListSplitterInterceptor : SceneComponent, ISpawnerListInterceptor, ISpawnerTargetProvider
{
    /// <summary>Stands among the items wherever the list is split.</summary>
    public static readonly object SplitterObject = new();

    /// <summary>The number of items after which a splitter comes; 0 for never.</summary>
    public int splitEvery = 1;

    [Needed] public View splitterPrefab = null!;

    public IEnumerable<object?> Intercept(ISmartSpawner spawner, IEnumerable<object?>? list)
    {
        int place = 0;
        foreach (object? data in list ?? [])
        {
            if (place > 0 && splitEvery != 0 && place % splitEvery == 0) yield return SplitterObject;
            yield return data;
            place++;
        }
    }

    public bool ShouldProvidePrefabFor(ISmartSpawner spawner, object? data, int index) => data == SplitterObject;

    public EngineObject? ProvidePrefab(ISmartSpawner spawner, object? data, int index) => splitterPrefab;
}
