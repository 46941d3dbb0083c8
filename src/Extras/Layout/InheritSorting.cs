using Engine;

namespace OstrelExtra;

/// <summary>Draws things of the world together with what they belong to.</summary>
public sealed class InheritSorting : SceneComponent
{
    public enum ParentType { Canvas = 0, Renderer = 1 }

    /// <summary>What gives the place in the order: the nearest one here or above, unless another one is named.</summary>
    public ParentType parentType;
    public SceneComponent? manualParent;
    public int offsetLayer, offsetOrder;

    /// <summary>What follows; all here and below, if none is named.</summary>
    public List<SceneRenderer> manualRenderers = [];

    public void Inherit()
    {
        if (FindPlace() is not (int layer, int order)) return;
        foreach (SceneRenderer renderer in manualRenderers is [] ? Object.GetAllInChildren<SceneRenderer>() : manualRenderers)
            (renderer.SortingLayer, renderer.SortingOrder) = (layer + offsetLayer, order + offsetOrder);
    }

    protected override void OnEnabled() => Inherit();

    private (int Layer, int Order)? FindPlace()
    {
        if (parentType == ParentType.Renderer)
        {
            SceneRenderer? renderer = manualParent as SceneRenderer ?? GetInParents<SceneRenderer>();
            return renderer == null ? null : (renderer.SortingLayer, renderer.SortingOrder);
        }
        UiCanvas? canvas = manualParent as UiCanvas ?? GetInParents<UiCanvas>();
        // One without an order of its own is drawn as a part of the one above.
        if (canvas == null || canvas.Order == null && canvas.UiRect!.RootCanvas != canvas) return null;
        return (0, canvas.Order ?? 0);
    }
}
