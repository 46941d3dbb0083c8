namespace Engine;

/// <summary>What one finger does to the interface, from going down to lifting.</summary>
internal sealed class Touch
{
    private readonly PointerEvent _event;
    private readonly Hover _hover;
    private SceneObject? _pressed, _clicked, _dragged;
    private bool _hasBegunDrag;

    public Touch(Finger finger, Hover hover)
    {
        Finger = finger;
        _hover = hover;
        _event = new() { Finger = finger, Position = finger.Position };
    }

    public Finger Finger { get; }

    public void Press(SceneObject? target)
    {
        HoverOver(target);
        Input.Focus = Handlers.Find<IFocus>(target);
        // All are found first: what a press calls may move things.
        _pressed = Handlers.Find<IPointerUp>(target);
        _clicked = Handlers.Find<IClick>(target);
        _dragged = Handlers.Find<IDrag>(target);
        while (_dragged?.Get<IDrag>() is { TakesDrags: false }) _dragged = Handlers.Find<IDrag>(_dragged.Parent);
        Handlers.Call<IPointerDown, PointerEvent>(Handlers.Find<IPointerDown>(target), _event, static (h, e) => h.OnPointerDown(e));
        Handlers.Call<IDragReady, PointerEvent>(_dragged, _event, static (h, e) => h.OnDragReady(e));
    }

    /// <summary>Notes what the finger is over now.</summary>
    public void HoverOver(SceneObject? target) => _hover.MoveTo(target, _event);

    public void MoveTo(Vector2 point)
    {
        _event.Delta = point - Finger.Position;
        _event.Position = point;
        Finger.MoveTo(point);
        if (!Finger.IsDragging || _dragged == null) return;
        if (!_hasBegunDrag) BeginDrag();
        Handlers.Call<IDrag, PointerEvent>(_dragged, _event, static (h, e) => h.OnDrag(e));
    }

    /// <summary>What was to be clicked has moved from under a finger that rests.</summary>
    private bool HasSlippedAway => _clicked.Exists() && _clicked.UiRect is { } rect && !rect.Rect.Contains(rect.PointFromScreen(Finger.Position));

    private void BeginDrag()
    {
        _hasBegunDrag = true;
        if (_pressed != _dragged) Release();
        Handlers.Call<IDragBegin, PointerEvent>(_dragged, _event, static (h, e) => h.OnDragBegin(e));
    }

    private void Release()
    {
        Handlers.Call<IPointerUp, PointerEvent>(_pressed, _event, static (h, e) => h.OnPointerUp(e));
        _pressed = null;
    }

    public void Lift(SceneObject? target, double? held)
    {
        Finger.Lift(held);
        _event.Delta = default;
        HoverOver(target);
        SceneObject? clicked = Finger.IsDragging ? null : HasSlippedAway ? _clicked : Handlers.Find<IClick>(target);
        Release();
        if (clicked != null && clicked == _clicked) Handlers.Call<IClick, PointerEvent>(clicked, _event, static (h, e) => h.OnClick(e));
        if (_hasBegunDrag) Handlers.Call<IDragEnd, PointerEvent>(_dragged, _event, static (h, e) => h.OnDragEnd(e));
    }
}
