using Engine;

namespace OstrelExtra;

/// <summary>Counts the children that get room in an arrangement, so that an empty one can be told from a full one.</summary>
public sealed class TransformLayoutActiveChildCount : SceneComponent
{
    public Transform? target;

    public bool HasAnyActiveChild() => GetActiveChildCount() > 0;

    public int GetActiveChildCount() => target.OrNull()?.Children.Count(TakesPart) ?? 0;

    private static bool TakesPart(Transform child) => child.Object.Active && child.Get<UiLayoutItem>() is not { Ignore: true };
}
