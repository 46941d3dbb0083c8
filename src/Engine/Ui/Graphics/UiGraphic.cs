namespace Engine;

/// <summary>Something drawn in a rectangle of the interface: a shape, a picture, a text.</summary>
public abstract class UiGraphic : SceneComponent
{
    [Authored] private Color? _color;
    [Authored] private bool? _isHit;

    private Fade _fade = Fade.None;

    public virtual Color Color
    {
        get => _color ?? OwnColor;
        set
        {
            if (_color == value) return;
            _color = value;
            MarkChanged();
        }
    }

    /// <summary>The colour while nobody has set one.</summary>
    protected virtual Color OwnColor => Color.White;

    /// <summary>
    /// Stops fingers; what lies below it gets none. Unless told otherwise, shapes do, and pictures and texts with something beside them that waits
    /// for fingers.
    /// </summary>
    public bool IsHit
    {
        get => _isHit ?? (StopsFingers || Object.Get<IPointerHandler>() != null);
        set => _isHit = value;
    }

    /// <summary>Whether the graphic stops fingers even if nothing waits for them.</summary>
    protected virtual bool StopsFingers => false;

    /// <summary>
    /// Changes how the finished graphic meets what lies behind: by its colour, by a <see cref="Surface.Light"/> surface, or by
    /// taking the colours away.
    /// </summary>
    [field: Authored] public Material? Material { get; set; }

    /// <summary>Its own material, or what its neighbours make of it.</summary>
    public Material? ShownMaterial
    {
        get
        {
            Material? shown = Material.OrNull();
            IReadOnlyList<SceneComponent> neighbours = Object.Components;
            for (int i = 0; i < neighbours.Count; i++)
                if (neighbours[i] is IMaterialChange { } change && neighbours[i].IsOn) shown = change.Change(shown);
            return shown;
        }
    }

    /// <summary>Counts up whenever the graphic would be drawn differently in the same place.</summary>
    public int ContentVersion { get; private set; }

    /// <summary>What is drawn has changed. Setters call it; call it after changing something they can't see.</summary>
    public void MarkChanged() => ContentVersion++;

    /// <summary>The colour as it is drawn now, with the running fade.</summary>
    public Color ShownColor => Color * Tint;

    /// <summary>What the running fade, or else the last one, multiplies the colour by.</summary>
    public Color Tint => _fade.Now;

    /// <summary>Turns into <paramref name="tint"/>, by which the colour is multiplied until the next fade. Opacity included.</summary>
    public void FadeTo(Color tint, float seconds, bool realTime = false) => _fade = new(Tint, tint, seconds, realTime);

    /// <inheritdoc cref="FadeTo"/>
    public void FadeOpacityTo(float opacity, float seconds, bool realTime = false) =>
        FadeTo(Tint.WithAlpha(opacity), seconds, realTime);

    /// <summary>Whether a finger at a point of the rectangle's own space touches the graphic.</summary>
    public virtual bool Contains(Vector2 point) => UiRect!.Rect.Contains(point);
}
