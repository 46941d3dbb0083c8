namespace Engine;

/// <summary>
/// Arranges the rectangles below its own. Arrangements measure from the leaves up, then place their children from the
/// root down; first all widths, then all heights.
/// </summary>
public abstract class UiLayout : LayoutPart, ILayoutStep, ILayoutSize
{
    private readonly List<UiRect> _children = [];
    private Room _width, _height;

    /// <summary>Left, bottom, right, top.</summary>
    [field: Authored] public Vector4 Padding { get; set => Set(ref field, value); }

    /// <summary>Where the children stand in room that they don't fill.</summary>
    [field: Authored] public Align Align { get; set => Set(ref field, value); } = Align.Left | Align.Top;

    public float MinWidth => _width.Min;
    public float PreferredWidth => _width.Preferred;
    public float FlexibleWidth => _width.Flexible;
    public float MinHeight => _height.Min;
    public float PreferredHeight => _height.Preferred;
    public float FlexibleHeight => _height.Flexible;

    /// <summary>The active children that do not ignore the layout, in order.</summary>
    protected IReadOnlyList<UiRect> Children => _children;

    /// <summary>
    /// The room that this arrangement wants, padding included. The children know theirs: <see cref="UiRect.WantedRoom"/>.
    /// </summary>
    protected abstract Room MeasureWidth();

    /// <inheritdoc cref="MeasureWidth"/>
    protected abstract Room MeasureHeight();

    /// <summary>Places the children along the width.</summary>
    public abstract void LayoutWidth();

    /// <summary>Places the children along the height.</summary>
    public abstract void LayoutHeight();

    /// <summary>Places a child along an axis (0 is x, 1 is y); the start counts from the left or the upper edge.</summary>
    protected void Place(UiRect child, int axis, float start, float size) => child.PlaceFromEdge(axis, start, size);

    /// <summary>The padding of both sides.</summary>
    protected float PaddingAlong(int axis) => Padding[axis] + Padding[axis + 2];

    /// <summary>The room between the paddings.</summary>
    protected float RoomAlong(int axis) => UiRect!.Size[axis] - PaddingAlong(axis);

    /// <summary>Where something of a size begins, so that it stands as <see cref="Align"/> says.</summary>
    protected float StartOf(int axis, float size) =>
        Padding[axis == 0 ? 0 : 3] + (RoomAlong(axis) - size) * Align.PartBefore(axis);

    internal void TakeWidth()
    {
        FindChildren();
        _width = MeasureWidth();
    }

    internal void TakeHeight()
    {
        // Listeners may have hidden some since the widths.
        FindChildren();
        _height = MeasureHeight();
    }

    private void FindChildren()
    {
        _children.Clear();
        IReadOnlyList<Transform> all = Transform.Children;
        for (int i = 0; i < all.Count; i++)
            if (all[i] is UiRect { Object.ActiveInScene: true } child && !UiLayoutItem.Ignores(child)) _children.Add(child);
    }

    protected internal override void OnChildrenChanged() => UiRect?.MarkLayout();
}
