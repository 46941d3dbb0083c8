using Engine;
using KZRA.Core;

namespace OstrelExtra;

public static class ScrollRectExtensions
{
    /// <summary>Roughly the position that shows a point of the content: in the middle of the width, at the bottom of the height.</summary>
    public static Vector2 Normalized(this UiScroll scrollRect, Vector2 position)
    {
        if (scrollRect.Content is not { } content) return scrollRect.Position;
        Vector2 window = scrollRect.Viewport.Size, extra = content.Size - window;
        return new(MathUtils.Map(0, extra.X, position.X - window.X / 2, 0, 1), MathUtils.Map(0, extra.Y, position.Y, 0, 1));
    }

    /// <summary>Scrolls there, in the directions that scroll at all.</summary>
    public static void Focus(this UiScroll scrollRect, Vector2 target)
    {
        Vector2 position = scrollRect.Position;
        scrollRect.Position = new(scrollRect.Horizontal ? target.X : position.X, scrollRect.Vertical ? target.Y : position.Y);
    }
}
