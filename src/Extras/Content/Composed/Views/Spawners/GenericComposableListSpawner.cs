using Engine;

namespace OstrelExtra.Composition;

/// <summary>Shows all nodes with copies of one view.</summary>
public sealed class GenericComposableListSpawner : AComposableListSpawner
{
    [Needed] public IComposableView viewPrefab = null!;

    protected override SceneComponent? GetPrefab(IComposable element) => (SceneComponent?)viewPrefab;
}
