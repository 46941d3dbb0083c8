using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>
/// Keeps its rectangle within limits, whatever else sets its size. Below 0 there is no limit; the lower one goes before the upper.
/// </summary>
public sealed class ContentSizeLimiter : SceneComponent, ILayoutStep
{
    public float maxWidth = -1;
    public float maxHeight = -1;
    public float minWidth = -1;
    public float minHeight = -1;

    public void RefreshLimit()
    {
        if (UiRect is not { } rect) return;
        if (!IsOn)
        {
            rect.MarkLayout();
            return;
        }
        Vector2 way = new Vector2(Limit(rect.Size.X, minWidth, maxWidth), Limit(rect.Size.Y, minHeight, maxHeight)) - rect.Size;
        if (!way.IsZero()) rect.SizeDelta += way;
    }

    public void LayoutWidth() => RefreshLimit();

    public void LayoutHeight() => RefreshLimit();

    protected override void OnEnabled() => RefreshLimit();

    protected override void OnRectSizeChanged() => RefreshLimit();

    private static float Limit(float size, float min, float max) => MathF.Max(max >= 0 ? MathF.Min(size, max) : size, min);
}
