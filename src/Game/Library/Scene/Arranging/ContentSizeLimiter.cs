/*
 * Adds to the rectangle's SizeDelta whatever brings its size back within the limits, on enabling,
 * on size changes and in both layout steps. A size already within them gives a zero correction, so
 * SizeDelta is then left alone.
 */
using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>Keeps its rectangle within limits, whatever else sets its size. Below 0 there is no limit; the smallest size goes first.</summary>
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
        Vector2 correction = new(Correction(rect.Size.X, minWidth, maxWidth), Correction(rect.Size.Y, minHeight, maxHeight));
        if (!correction.IsZero()) rect.SizeDelta += correction;
    }

    public void LayoutWidth() => RefreshLimit();

    public void LayoutHeight() => RefreshLimit();

    protected override void OnEnabled() => RefreshLimit();

    protected override void OnRectSizeChanged() => RefreshLimit();

    /// <summary>
    /// Returns the difference to add, not the new size: with min 50 and max 100, size 120 gives -20
    /// and size 30 gives +20. A limit of 0 counts as a limit.
    /// </summary>
    private static float Correction(float size, float min, float max) =>
        min >= 0 && min > size ? min - size : max >= 0 && size > max ? max - size : 0;
}
