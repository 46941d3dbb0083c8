using Engine;

/// <summary>Lets a finger move a rectangle, or one of its corners.</summary>
public sealed class DraggableUIRectPositioner : SceneComponent, IDragBegin, IDrag, IDragEnd
{
    [Needed] public UiRect targetRectTransform = null!;
    public PositioningModes mode = PositioningModes.Move;

    private bool _isPositioning;

    public event Action<DraggableUIRectPositioner>? OnMovementApplied;

    public enum PositioningModes
    {
        Move = 1,
        CornerTopLeft = 10,
        CornerTopRight = 11,
        CornerBottomLeft = 12,
        CornerBottomRight = 13,
    }

    void IDragBegin.OnDragBegin(PointerEvent e) => _isPositioning = true;

    void IDrag.OnDrag(PointerEvent e)
    {
        if (_isPositioning) ApplyMovement(e.Delta / Screen.Scale);
    }

    void IDragEnd.OnDragEnd(PointerEvent e) => _isPositioning = false;

    /// <param name="delta">In units of the interface.</param>
    public void ApplyMovement(Vector2 delta)
    {
        UiRect rect = targetRectTransform;
        Vector2 low = rect.OffsetMin, high = rect.OffsetMax;
        switch (mode)
        {
            case PositioningModes.CornerTopLeft: rect.SetOffsets(low with { X = low.X + delta.X }, high with { Y = high.Y + delta.Y }); break;
            case PositioningModes.CornerTopRight: rect.SetOffsets(low, high + delta); break;
            case PositioningModes.CornerBottomLeft: rect.SetOffsets(low + delta, high); break;
            case PositioningModes.CornerBottomRight: rect.SetOffsets(low with { Y = low.Y + delta.Y }, high with { X = high.X + delta.X }); break;
            default: rect.LocalPosition += delta; break;
        }
        OnMovementApplied?.Invoke(this);
    }

    protected override void OnDisabled() => _isPositioning = false;
}
