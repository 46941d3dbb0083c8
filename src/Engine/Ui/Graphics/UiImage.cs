namespace Engine;

/// <summary>Shows a sprite; a plain rectangle while nobody has given it one, and nothing once it has been told that there is none.</summary>
public class UiImage : UiGraphic
{
    private Sprite? _overrideSprite;
    private UiMesh? _ownMesh;
    private bool _isForSprites;

    [field: Authored] public Sprite? Sprite { get; set => SetSprite(ref field, value); }

    /// <summary>Shown in place of the sprite while set.</summary>
    public Sprite? OverrideSprite { get => _overrideSprite; set => SetSprite(ref _overrideSprite, value); }

    public Sprite? ShownSprite => (_overrideSprite.OrNull() ?? Sprite.OrNull())?.Shown;

    /// <summary>Waits for a picture, and draws nothing until it comes.</summary>
    public bool IsEmpty => _isForSprites && _ownMesh == null && ShownSprite == null;

    /// <summary>The colour of a sticker's edge around an icon; without one there is no edge.</summary>
    [field: Authored] public Color? Edge { get; set => Set(ref field, value); }

    /// <summary>How much thicker the edge makes the icon, in units of its grid.</summary>
    [field: Authored] public float EdgeWidth { get; set => Set(ref field, value); } = 9;

    /// <summary>Over a picture, all its lines are drawn in this colour, as on a plan; <see cref="Color.Clear"/> draws none.</summary>
    [field: Authored] public Color Lines { get; set => Set(ref field, value); }

    /// <summary>Keeps the sprite's proportions and lets the rest of the rectangle go empty.</summary>
    [field: Authored] public bool PreserveAspect { get; set => Set(ref field, value); }

    /// <summary>How much of the image shows, 0 to 1.</summary>
    [field: Authored] public float FillAmount { get; set => Set(ref field, Math.Clamp(value, 0, 1)); } = 1;

    /// <summary>The side from which the image fills.</summary>
    [field: Authored] public Align FillFrom { get; set => Set(ref field, value); } = Align.Left;

    /// <summary>Drawn in place of the rectangle while set. After changing its corners, call <see cref="UiGraphic.MarkChanged"/>.</summary>
    public UiMesh? OwnMesh { get => _ownMesh; set => Set(ref _ownMesh, value); }

    private void SetSprite(ref Sprite? field, Sprite? value)
    {
        Set(ref _isForSprites, true);
        Set(ref field, value);
    }

    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkChanged();
    }
}
