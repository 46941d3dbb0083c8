using Engine;

namespace OstrelExtra;

/// <summary>Draws things of the world so many steps after the canvas they stand on.</summary>
public sealed class RelativeSortingOrder : SceneComponent
{
    public int relativeOrder = 1;

    public void Refresh()
    {
        if (GetInParents<UiCanvas>() is not { } canvas) return;
        foreach (SceneRenderer renderer in Object.GetAllInChildren<SceneRenderer>())
            renderer.SortingOrder = (canvas.Order ?? 0) + relativeOrder;
    }

    protected override void OnEnabled() => Refresh();

    // What stands below may have woken up later.
    protected override void OnStarted() => Refresh();
}
