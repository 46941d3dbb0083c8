using Engine;
using KZRA.Core;
using Varrow;

namespace OstrelExtra;

/// <summary>Works out how far to scroll for something to be seen.</summary>
public static class UIUtils
{
    private const float ScrollSeconds = 0.3f;

    /// <summary>Brings something in the content to the middle of the viewport, unless all of it can be seen already.</summary>
    public static void ScrollIntoView(UiScroll scroll, UiRect view)
    {
        if (!RectContainingCheck.Contains(scroll.Viewport, view))
            scroll.TweenPosition(CalculateScrollNormalized(scroll, view, RectPivot.Center, RectPivot.Center), ScrollSeconds);
    }

    /// <summary>The position at which a point of something in the content lies at a point of the viewport.</summary>
    /// <param name="clamped">Never past the ends of the content.</param>
    /// <param name="viewOffset">How far the point lies from the pivot, towards the lower left.</param>
    public static Vector2 CalculateScrollNormalized(
        UiScroll scroll, UiRect view, RectPivot scrollPivot, RectPivot viewPivot, bool clamped = true, Vector2 viewOffset = default) =>
        CalculateScrollNormalized(scroll, view, scrollPivot.NormalizedPosition(), viewPivot.NormalizedPosition(), clamped, viewOffset);

    /// <inheritdoc cref="CalculateScrollNormalized(UiScroll, UiRect, RectPivot, RectPivot, bool, Vector2)"/>
    public static Vector2 CalculateScrollNormalized(
        UiScroll scroll, UiRect view, Vector2 scrollPivot, Vector2 viewPivot, bool clamped = true, Vector2 viewOffset = default) =>
        CalculateScrollNormalizedFromPosition(
            scroll, view, scroll.Viewport.Rect.InnerLerp(scrollPivot), view.Rect.InnerLerp(viewPivot) - viewOffset, clamped);

    /// <summary>The same for points in the spaces of the viewport and the thing.</summary>
    public static Vector2 CalculateScrollNormalizedFromPosition(
        UiScroll scroll, UiRect view, Vector2 scrollPos, Vector2 viewPos, bool clamped = true)
    {
        Vector2 position = scroll.Position;
        if (scroll.Content is not { } content) return position;
        Rect window = scroll.Viewport.Rect, whole = content.Rect.Mapped(TransformUtils.AtoBMatrix(content, scroll.Viewport));
        Vector2 point = (Vector2)TransformUtils.AtoBMatrix(view, scroll.Viewport).Point(viewPos);
        Vector2 way = point - whole.Center - (scrollPos - window.Center), extra = whole.Size - window.Size;
        if (scroll.Horizontal) position.X = Part(way.X, extra.X);
        if (scroll.Vertical) position.Y = Part(way.Y, extra.Y);
        return clamped ? position.Clamp(Vector2.Zero, Vector2.One) : position;
    }

    private static float Part(float way, float extra) => extra > 0 ? 0.5f + way / extra : 0;
}
