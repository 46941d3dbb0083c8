using Engine;

namespace OstrelExtra;

/// <summary>Makes its rectangle as large as another one, whenever it is told that this one has changed.</summary>
public abstract class ARectTransformSizeConstrainer : SceneComponent
{
    /// <summary>How much larger than the target it is.</summary>
    public Vector2 addingSize;

    /// <summary>The directions in which it follows.</summary>
    public Axis appliedAxis = Axis.X | Axis.Y;

    /// <summary>To be wired to what tells of the change.</summary>
    public void OnSizeDimensionChanged(UiRect rect)
    {
        Vector2 size = UiRect!.SizeDelta;
        if (appliedAxis.Contains(Axis.X)) size.X = rect.Size.X + addingSize.X;
        if (appliedAxis.Contains(Axis.Y)) size.Y = rect.Size.Y + addingSize.Y;
        UiRect.SizeDelta = Limit(size);
    }

    protected abstract Vector2 Limit(Vector2 size);
}

/// <summary>Makes its rectangle as large as another one, within limits.</summary>
public sealed class RectTransformSizeConstrainer : ARectTransformSizeConstrainer
{
    // Where both are broken, the upper limit holds.
    public float? minWidth, maxWidth, minHeight, maxHeight;

    protected override Vector2 Limit(Vector2 size) => Vector2.Min(
        Vector2.Max(size, new(minWidth ?? float.NegativeInfinity, minHeight ?? float.NegativeInfinity)),
        new(maxWidth ?? float.PositiveInfinity, maxHeight ?? float.PositiveInfinity));
}

/// <summary>Makes its rectangle as large as another one, but never larger than a third.</summary>
public sealed class RectTransformSizeConstrainerWithRectTransformBound : ARectTransformSizeConstrainer
{
    [Needed] public UiRect bound = null!;

    protected override Vector2 Limit(Vector2 size) => Vector2.Min(size, bound.Size);
}
