namespace Engine;

/// <summary>A text that stands in the world, its middle at its object's place. It reads what <see cref="UiLabel"/> reads.</summary>
public sealed class WorldLabel : SceneRenderer, ILabel
{
    [Authored] private TextStyle? _style;
    [Authored] private string _text = "";
    [Authored] private Color? _color;
    [Authored] private Sheet? _sheet;
    [Authored] private bool _facesCamera = true;

    private TextBlock? _block;

    private TextStyle Open => _style ?? Theme.Current.PlainText;

    public TextStyle? Style { get => _style; set => Set(ref _style, value); }
    public string Text { get => _text; set => Set(ref _text, value ?? ""); }
    public Color Color { get => _color ?? Open.Color; set => Set(ref _color, value); }
    public float Size => Open.Size;
    public Color Edge => Open.Edge;
    public float EdgeWidth => Open.EdgeWidth;

    /// <inheritdoc cref="UiLabel.Sheet"/>
    public Sheet? Sheet { get => _sheet; set => Set(ref _sheet, value); }

    /// <inheritdoc cref="SceneSprite.FacesCamera"/>
    public bool FacesCamera { get => _facesCamera; set => _facesCamera = value; }

    public override Box LocalBox
    {
        get
        {
            Vector2 half = Layout.Size / 2;
            return new(Vector3.Zero, _facesCamera ? Vector3.One * half.Length : half);
        }
    }

    /// <summary>Counts up whenever the text would look different.</summary>
    public int ContentVersion { get; private set; }

    /// <summary>The lines with their size, in units of the object's own space.</summary>
    public TextLayout Layout => (_block ??= new(new(StyledText.Read(_text), Open.Font, Open.Size, _sheet, Align.Middle))).Natural;

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        _block = null;
        ContentVersion++;
    }
}
