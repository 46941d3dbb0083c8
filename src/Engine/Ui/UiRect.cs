namespace Engine;

/// <summary>
/// A rectangle of the interface. The anchors are points of the parent, as parts of its size; offsets and size delta
/// count from them. y grows upward.
/// </summary>
public sealed class UiRect : Transform
{
    private Vector2 _anchorMin = new(0.5f, 0.5f), _anchorMax = new(0.5f, 0.5f), _pivot = new(0.5f, 0.5f);
    private Vector2 _anchoredPosition, _sizeDelta = new(100, 100), _size = new(100, 100);
    private Vector2 _placedPivot = new(0.5f, 0.5f);

    public Vector2 AnchorMin { get => _anchorMin; set => Set(ref _anchorMin, value); }
    public Vector2 AnchorMax { get => _anchorMax; set => Set(ref _anchorMax, value); }

    /// <summary>The point of the rectangle that is placed, and that it turns and grows about.</summary>
    public Vector2 Pivot { get => _pivot; set => Set(ref _pivot, value); }

    /// <summary>From the anchors' point to the pivot.</summary>
    public Vector2 AnchoredPosition { get => _anchoredPosition; set => Set(ref _anchoredPosition, value); }

    /// <summary>By how much the rectangle is larger than the space between its anchors.</summary>
    public Vector2 SizeDelta { get => _sizeDelta; set => Set(ref _sizeDelta, value); }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => _anchoredPosition - _sizeDelta * _pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>From the upper right anchor to the upper right corner.</summary>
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

    // Interface

    /// <summary>The nearest canvas at or above the rectangle.</summary>
    [DeclaredOnly]
    public UiCanvas? Canvas => null;

    /// <summary>The outermost canvas above the rectangle.</summary>
    [DeclaredOnly]
    public UiCanvas? RootCanvas => null;

    /// <summary>The canvas that stands on this very rectangle.</summary>
    [DeclaredOnly]
    public UiCanvas? OwnCanvas => null;

    /// <summary>The switched-on group that stands on this very rectangle.</summary>
    [DeclaredOnly]
    public UiGroup? OwnGroup => null;

    /// <summary>The switched-on mask that stands on this very rectangle.</summary>
    [DeclaredOnly]
    public UiMask? OwnMask => null;

    /// <summary>The point of the rectangle's own space that shows at a screen point.</summary>
    [DeclaredOnly]
    public Vector2 PointFromScreen(Vector2 screenPoint) => default;

    [DeclaredOnly]
    public Vector2 PointToScreen(Vector2 point) => default;

    // Layout

    /// <summary>Something here wants another size: the next layout step sees to it and to all that depend on it.</summary>
    [DeclaredOnly]
    public void MarkLayout() { }

    /// <summary>Lays out the rectangle and all that depends on it at once; the sizes can be read afterwards.</summary>
    [DeclaredOnly]
    public void RebuildLayout() { }

    /// <summary>How much room what stands on the rectangle wants; axis 0 is the width.</summary>
    [DeclaredOnly]
    public Room WantedRoom(int axis) => default;

    private Vector2 ParentSize => ParentRect?._size ?? default;

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field.Equals(value)) return;
        field = value;
        Refresh();
    }

    private protected override void SetLocalPosition(Vector3 value)
    {
        SetPlaceInParent(new(LocalPosition.X, LocalPosition.Y, value.Z));
        AnchoredPosition = _anchoredPosition + (Vector2)(value - LocalPosition);
    }

    private protected override void AfterParentChange() => Refresh();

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
        Vector2 parentSize = ParentSize, parentPivot = ParentRect?._pivot ?? default;
        Vector2 size = parentSize * (_anchorMax - _anchorMin) + _sizeDelta;
        Vector2 anchor = parentSize * (_anchorMin + (_anchorMax - _anchorMin) * _pivot - parentPivot);
        Vector2 place = anchor + _anchoredPosition;
        bool sizeChanged = !size.Equals(_size), pivotMoved = !_pivot.Equals(_placedPivot);
        _size = size;
        _placedPivot = _pivot;
        SetPlaceInParent(new(place.X, place.Y, LocalPosition.Z));
        if (!sizeChanged && !pivotMoved) return;
        MarkStale();
        for (int i = 0; i < Children.Count; i++) (Children[i] as UiRect)?.Refresh();
        if (sizeChanged) Callbacks.Tell(Object, Callback.RectSizeChanged, static c => c.OnRectSizeChanged());
    }
}
