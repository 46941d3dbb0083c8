using Engine;

namespace OstrelExtra;

/// <summary>Keeps a rectangle at a point of another one, whenever it is told that this one has changed.</summary>
public sealed class RectTransformConstrainer : SceneComponent
{
    /// <summary>The edges of this object's rectangle that hold the target in.</summary>
    public enum Direction
    {
        /// <summary>Holds it in at all four edges.</summary>
        Top = 1,
        /// <summary>Holds it in at all edges but the upper one.</summary>
        Right = 2,
        /// <summary>The lower and the right one.</summary>
        Bottom = 4,
        /// <summary>Holds it in at the right edge alone.</summary>
        Left = 8,
    }

    [Needed] public UiRect target = null!;
    public Vector2 offset;

    /// <summary>The point of the changed rectangle.</summary>
    public RectPivot constrainAnchor = RectPivot.TopLeft;

    /// <summary>Holds the target within this object's rectangle.</summary>
    public bool isBound;
    public Direction bounds = Direction.Top;

    /// <summary>Where the target was put last.</summary>
    public Vector2 ConstrainedPosition { get; private set; }

    /// <summary>To be wired to what tells of the change.</summary>
    public void OnRectDimensionsChange(UiRect? rect)
    {
        if (!rect.Exists()) return;
        Vector2 p = offset + rect.AnchoredPosition + constrainAnchor.RectPosition(rect.Rect);
        if (isBound) p = Bound(p);
        if (p == ConstrainedPosition) return;
        ConstrainedPosition = p;
        target.AnchoredPosition = p;
    }

    private Vector2 Bound(Vector2 p)
    {
        Vector2 min = UiRect!.AnchoredPosition + UiRect.Rect.Min, max = UiRect.AnchoredPosition + UiRect.Rect.Max;
        if (bounds <= Direction.Right) p.X = MathF.Max(p.X, min.X);
        if (bounds <= Direction.Left) p.X = MathF.Min(p.X, max.X);
        if (bounds <= Direction.Bottom) p.Y = MathF.Max(p.Y, min.Y);
        if (bounds <= Direction.Top) p.Y = MathF.Min(p.Y, max.Y);
        return p;
    }
}
