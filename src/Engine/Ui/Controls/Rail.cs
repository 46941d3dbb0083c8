namespace Engine;

/// <summary>The way along which sliders and scrollbars move, from one side to the opposite one.</summary>
internal readonly struct Rail(Align from)
{
    private readonly int _axis = (from & (Align.Top | Align.Bottom)) != 0 ? 1 : 0;
    private readonly bool _isReversed = (from & (Align.Right | Align.Top)) != 0;

    public int Axis => _axis;

    /// <summary>Lets a rectangle reach from one part of the way to another, 0 to 1.</summary>
    public void Stretch(UiRect? rect, float start, float end)
    {
        if (!rect.Exists()) return;
        Vector2 min = rect.AnchorMin, max = rect.AnchorMax;
        min[_axis] = _isReversed ? 1 - end : start;
        max[_axis] = _isReversed ? 1 - start : end;
        rect.SetAnchors(min, max);
    }

    /// <summary>Which part of the way, across a rectangle, lies before a screen point.</summary>
    public float PartAt(UiRect way, Vector2 screenPoint)
    {
        Rect room = way.Rect;
        if (room.Size[_axis] <= 0) return 0;
        float part = (way.PointFromScreen(screenPoint) - room.Min)[_axis] / room.Size[_axis];
        return _isReversed ? 1 - part : part;
    }
}
