namespace Engine;

/// <summary>
/// Arranges the rectangles below its own. Arrangements measure from the leaves up, then place their children from the
/// root down; first all widths, then all heights.
/// </summary>
public abstract class UiLayout : SceneComponent, ILayoutStep, ILayoutSize
{
    [Authored] private Vector4 _padding;
    [Authored] private Align _align = Align.Left | Align.Top;

    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 Padding { get => _padding; set => _padding = value; }

    /// <summary>Where the children stand in room that they don't fill.</summary>
    public Align Align { get => _align; set => _align = value; }

    /// <summary>The active children that do not ignore the layout, in order.</summary>
    [DeclaredOnly]
    protected IReadOnlyList<UiRect> Children => [];

    /// <summary>The room that this arrangement wants, padding included.</summary>
    protected abstract Room MeasureWidth();

    /// <inheritdoc cref="MeasureWidth"/>
    protected abstract Room MeasureHeight();

    /// <summary>Places the children along the width.</summary>
    public abstract void LayoutWidth();

    /// <summary>Places the children along the height.</summary>
    public abstract void LayoutHeight();

    /// <summary>Places a child along an axis (0 is x, 1 is y); the start counts from the left or the upper edge.</summary>
    [DeclaredOnly]
    protected void Place(UiRect child, int axis, float start, float size) { }

    [DeclaredOnly]
    public float MinWidth => -1;

    [DeclaredOnly]
    public float PreferredWidth => -1;

    [DeclaredOnly]
    public float FlexibleWidth => -1;

    [DeclaredOnly]
    public float MinHeight => -1;

    [DeclaredOnly]
    public float PreferredHeight => -1;

    [DeclaredOnly]
    public float FlexibleHeight => -1;
}
