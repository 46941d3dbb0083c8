/*
 * Leaves the choice of prefab for each element to a separate component, which subclasses of the
 * getter supply. Without a getter the answer is null.
 */
using Engine;

namespace OstrelExtra.Composition;

/// <summary>Lets another component choose the views.</summary>
public sealed class CustomComposableListSpawner : NonUniformComposableListSpawner
{
    [Needed] public CustomComposableListSpawner_PrefabGetter? prefabGetter;

    protected override SceneComponent? GetPrefab(IComposable element) => prefabGetter.OrNull()?.GetPrefab(element);
}

public abstract class CustomComposableListSpawner_PrefabGetter : SceneComponent
{
    public abstract SceneComponent? GetPrefab(IComposable data);
}
