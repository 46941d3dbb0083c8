using Engine;

namespace OstrelExtra.Composition;

/// <summary>Lets another component choose the views.</summary>
public sealed class CustomComposableListSpawner : NonUniformComposableListSpawner
{
    [Needed] public CustomComposableListSpawner_PrefabGetter prefabGetter = null!;

    protected override SceneComponent? GetPrefab(IComposable element) => prefabGetter.GetPrefab(element);
}

public abstract class CustomComposableListSpawner_PrefabGetter : SceneComponent
{
    public abstract SceneComponent? GetPrefab(IComposable data);
}
