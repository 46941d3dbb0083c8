using Engine;
using OstrelExtra;

namespace Varrow;

/// <summary>Scrolls the list on its object until an entry that has a <see cref="ScrollRectAnchor"/> is at the top.</summary>
public sealed class ScrollRectLocator : SceneComponent
{
    public void Locate(string name)
    {
        foreach (Transform entry in Get<UiScroll>()!.Content!.Children)
        {
            if (entry.Object.Get<ScrollRectAnchor>() is not { } anchor || anchor.Name != name) continue;
            Locate(anchor);
            return;
        }
        Logger.Error<ScrollRectLocator>(this, "Anchor {0} not found", name);
    }

    /// <summary>Scrolls there as soon as the list has its size.</summary>
    public void Locate(ScrollRectAnchor anchor) => this.WaitForFrames(2, () =>
    {
        LocateImmediately(anchor.UiRect!);
        anchor.onLocated?.Invoke();
    });

    public void LocateImmediately(UiRect rect)
    {
        UiScroll scroll = Get<UiScroll>()!;
        scroll.Focus(UIUtils.CalculateScrollNormalized(scroll, rect, RectPivot.TopMid, RectPivot.TopMid));
    }
}

/// <summary>Can be found by the name of its object.</summary>
public sealed class ScrollRectAnchor : SceneComponent
{
    public DesignerEvent? onLocated;
}
