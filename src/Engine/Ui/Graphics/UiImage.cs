namespace Engine;

/// <summary>Shows a sprite, or a plain rectangle where it has none.</summary>
public class UiImage : UiGraphic
{
    [Authored] private Sprite? _sprite;
    [Authored] private Color? _edge;
    [Authored] private float _edgeWidth = 9;
    [Authored] private Color _lines;
    [Authored] private bool _preserveAspect;
    [Authored] private float _fillAmount = 1;
    [Authored] private Align _fillFrom = Align.Left;

    private Sprite? _overrideSprite;
    private UiMesh? _ownMesh;

    public Sprite? Sprite { get => _sprite; set => Set(ref _sprite, value); }

    /// <summary>Shown in place of the sprite while set.</summary>
    public Sprite? OverrideSprite { get => _overrideSprite; set => Set(ref _overrideSprite, value); }

    public Sprite? ShownSprite => (_overrideSprite.OrNull() ?? _sprite.OrNull())?.Shown;

    /// <summary>The colour of a sticker's edge around an icon; without one there is no edge.</summary>
    public Color? Edge { get => _edge; set => Set(ref _edge, value); }

    /// <summary>How much thicker the edge makes the icon, in units of its grid.</summary>
    public float EdgeWidth { get => _edgeWidth; set => Set(ref _edgeWidth, value); }

    /// <summary>Over a picture, all its lines are drawn in this colour, as on a plan; <see cref="Color.Clear"/> draws none.</summary>
    public Color Lines { get => _lines; set => Set(ref _lines, value); }

    /// <summary>Keeps the sprite's proportions and lets the rest of the rectangle go empty.</summary>
    public bool PreserveAspect { get => _preserveAspect; set => Set(ref _preserveAspect, value); }

    /// <summary>How much of the image shows, 0 to 1.</summary>
    public float FillAmount { get => _fillAmount; set => Set(ref _fillAmount, Math.Clamp(value, 0, 1)); }

    /// <summary>The side from which the image fills.</summary>
    public Align FillFrom { get => _fillFrom; set => Set(ref _fillFrom, value); }

    /// <summary>Drawn in place of the rectangle while set. After changing its corners, call <see cref="UiGraphic.MarkChanged"/>.</summary>
    public UiMesh? OwnMesh { get => _ownMesh; set => Set(ref _ownMesh, value); }

    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkChanged();
    }
}
