namespace Engine;

/// <summary>Something drawn in a rectangle of the interface: a shape, a picture, a text.</summary>
public abstract class UiGraphic : SceneComponent
{
    [Authored] private Color _color = Color.White;
    [Authored] private bool _isHit = true;

    public virtual Color Color { get => _color; set => _color = value; }

    /// <summary>Stops fingers; what lies below it gets none.</summary>
    public bool IsHit { get => _isHit; set => _isHit = value; }

    /// <summary>Whether a finger at a point of the rectangle's own space touches the graphic.</summary>
    public virtual bool Contains(Vector2 point) => UiRect!.Rect.Contains(point);
}
