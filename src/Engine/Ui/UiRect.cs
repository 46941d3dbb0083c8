namespace Engine;

/// <summary>
/// A rectangle of the interface. The anchors are points of the parent, as parts of its size; offsets and size delta
/// count from them. y grows upward.
/// </summary>
public sealed partial class UiRect : Transform
{
    private Vector2 _anchorMin = new(0.5f, 0.5f), _anchorMax = new(0.5f, 0.5f), _pivot = new(0.5f, 0.5f);
    private Vector2 _anchoredPosition, _sizeDelta = new(100, 100), _size = new(100, 100);
    private Vector2 _placedPivot = new(0.5f, 0.5f);

    public Vector2 AnchorMin { get => _anchorMin; set => Set(ref _anchorMin, value); }
    public Vector2 AnchorMax { get => _anchorMax; set => Set(ref _anchorMax, value); }

    /// <summary>The point of the rectangle that is placed, and that it turns and grows about.</summary>
    public Vector2 Pivot { get => _pivot; set => Set(ref _pivot, value); }

    /// <summary>The way from the anchors' point to the pivot.</summary>
    public Vector2 AnchoredPosition { get => _anchoredPosition; set => Set(ref _anchoredPosition, value); }

    /// <summary>By how much the rectangle is larger than the space between its anchors.</summary>
    public Vector2 SizeDelta { get => _sizeDelta; set => Set(ref _sizeDelta, value); }

    /// <summary>The way from the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => _anchoredPosition - _sizeDelta * _pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>The way from the upper right anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => _anchoredPosition + _sizeDelta * (Vector2.One - _pivot);
        set => SetOffsets(OffsetMin, value);
    }

    public Vector2 Size => _size;

    /// <summary>The rectangle around its own pivot.</summary>
    public Rect Rect => new(-_pivot * _size, _size);

    public UiRect? ParentRect => Parent as UiRect;

    public void SetAnchors(Vector2 min, Vector2 max)
    {
        if (_anchorMin.Equals(min) && _anchorMax.Equals(max)) return;
        (_anchorMin, _anchorMax) = (min, max);
        Refresh();
    }

    public void SetOffsets(Vector2 min, Vector2 max)
    {
        _sizeDelta = max - min;
        _anchoredPosition = min + _sizeDelta * _pivot;
        Refresh();
    }

    /// <summary>Sets one side's length whatever the anchors.</summary>
    public void SetSize(int axis, float length)
    {
        Vector2 delta = _sizeDelta;
        delta[axis] = length - ParentSize[axis] * (_anchorMax[axis] - _anchorMin[axis]);
        SizeDelta = delta;
    }

    public void SetSize(Vector2 size) => SizeDelta = size - ParentSize * (_anchorMax - _anchorMin);

    /// <summary>Places one axis from the parent's left or upper edge, whatever the anchors were.</summary>
    internal void PlaceFromEdge(int axis, float start, float length)
    {
        float anchor = axis, position = axis == 0 ? start + length * _pivot.X : -start - length * (1 - _pivot.Y);
        if (_anchorMin[axis] == anchor && _anchorMax[axis] == anchor && _sizeDelta[axis] == length && _anchoredPosition[axis] == position)
            return;
        _anchorMin[axis] = _anchorMax[axis] = anchor;
        _sizeDelta[axis] = length;
        _anchoredPosition[axis] = position;
        Refresh();
    }

    /// <summary>Lower left, upper left, upper right, lower right.</summary>
    public void LocalCorners(Span<Vector3> corners)
    {
        Rect rect = Rect;
        corners[0] = new(rect.XMin, rect.YMin, 0);
        corners[1] = new(rect.XMin, rect.YMax, 0);
        corners[2] = new(rect.XMax, rect.YMax, 0);
        corners[3] = new(rect.XMax, rect.YMin, 0);
    }

    /// <inheritdoc cref="LocalCorners"/>
    public void WorldCorners(Span<Vector3> corners)
    {
        LocalCorners(corners);
        Matrix4 toWorld = ToWorld;
        for (int i = 0; i < 4; i++) corners[i] = toWorld.Point(corners[i]);
    }

    private Vector2 ParentSize => ParentRect?._size ?? default;

    /// <summary>Where the pivot would stand without an anchored position, in the parent's space.</summary>
    private Vector2 AnchorPoint => ParentRect is { } parent
        ? parent._size * (_anchorMin + (_anchorMax - _anchorMin) * _pivot - parent._pivot)
        : default;

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field.Equals(value)) return;
        field = value;
        Refresh();
    }

    private protected override void SetLocalPosition(Vector3 value)
    {
        SetPlaceInParent(new(LocalPosition.X, LocalPosition.Y, value.Z));
        AnchoredPosition = (Vector2)value - AnchorPoint;
    }

    private protected override void AfterParentChange()
    {
        Refresh();
        RefreshCanvas();
    }

    internal override void CopyPlaceFrom(Transform other)
    {
        UiRect rect = (UiRect)other;
        (_anchorMin, _anchorMax, _pivot) = (rect._anchorMin, rect._anchorMax, rect._pivot);
        (_anchoredPosition, _sizeDelta) = (rect._anchoredPosition, rect._sizeDelta);
        base.CopyPlaceFrom(other);
        Refresh();
    }

    /// <summary>Works out size and place from the parent; whoever depends on them hears of it inside the call.</summary>
    private void Refresh()
    {
        Vector2 size = ParentSize * (_anchorMax - _anchorMin) + _sizeDelta, place = AnchorPoint + _anchoredPosition;
        bool sizeChanged = !size.Equals(_size), pivotMoved = !_pivot.Equals(_placedPivot);
        _size = size;
        _placedPivot = _pivot;
        SetPlaceInParent(new(place.X, place.Y, LocalPosition.Z));
        if (!sizeChanged && !pivotMoved) return;
        MarkStale();
        for (int i = 0; i < Children.Count; i++) (Children[i] as UiRect)?.Refresh();
        if (!sizeChanged) return;
        MarkAfterResizing();
        LayoutPass.TellResized(this);
    }
}
