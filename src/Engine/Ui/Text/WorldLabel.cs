namespace Engine;

/// <summary>A text that stands in the world, its middle at its object's place. It reads what <see cref="UiLabel"/> reads.</summary>
public sealed class WorldLabel : SceneRenderer, ILabel
{
    [Authored] private Color? _color;

    private TextBlock? _block;

    private TextStyle Open => Style ?? Theme.Current.PlainText;

    [field: Authored] public TextStyle? Style { get; set => Set(ref field, value); }
    [field: Authored] public string Text { get; set => Set(ref field, value ?? ""); } = "";
    public Color Color { get => _color ?? Open.Color; set => Set(ref _color, value); }
    public float Size => Open.Size;
    public Color Edge => Open.Edge;
    public float EdgeWidth => Open.EdgeWidth;

    /// <inheritdoc cref="UiLabel.Sheet"/>
    [field: Authored] public Sheet? Sheet { get; set => Set(ref field, value); }

    /// <inheritdoc cref="SceneSprite.FacesCamera"/>
    [field: Authored] public bool FacesCamera { get; set; } = true;

    public override Box LocalBox
    {
        get
        {
            Vector2 half = Layout.Size / 2;
            return new(Vector3.Zero, FacesCamera ? Vector3.One * half.Length : half);
        }
    }

    /// <summary>Counts up whenever the text would look different.</summary>
    public int ContentVersion { get; private set; }

    /// <summary>The lines with their size, in units of the object's own space.</summary>
    public TextLayout Layout => (_block ??= new(new(StyledText.Read(Text), Open.Font, Open.Size, Sheet, Align.Middle))).Natural;

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        _block = null;
        ContentVersion++;
    }
}
