namespace Engine;

/// <summary>
/// A text. It reads <c>&lt;color=#RRGGBBAA&gt;</c>, colour names, <c>&lt;b&gt;</c>, <c>&lt;i&gt;</c>, <c>&lt;u&gt;</c>,
/// <c>&lt;size=30&gt;</c>, <c>&lt;br&gt;</c>, <c>&lt;link=id&gt;</c> and <c>&lt;sprite=0&gt;</c> from its sheet; unknown tags stay visible.
/// What it leaves open comes from its style.
/// </summary>
public sealed class UiLabel : UiGraphic, ILayoutSize, ILabel
{
    [Authored] private TextStyle? _style;
    [Authored] private string _text = "";
    [Authored] private Font? _font;
    [Authored] private float? _size;
    [Authored] private float? _minSize;
    [Authored] private Color? _edge;
    [Authored] private Align _align = Align.Left;
    [Authored] private bool _wrap = true;
    [Authored] private Sheet? _sheet;
    [Authored] private bool _plain;

    private TextBlock? _block;
    private bool _isBlockMirrored;

    private TextStyle Open => _style ?? Theme.Current.PlainText;

    public TextStyle? Style { get => _style; set => Set(ref _style, value); }
    public string Text { get => _text; set => Set(ref _text, value ?? ""); }
    public Font? Font { get => _font ?? Open.Font; set => Set(ref _font, value); }
    public float Size { get => _size ?? Open.Size; set => Set(ref _size, value); }

    /// <summary>A text that does not fit may shrink to this size; 0 keeps it as it is.</summary>
    public float MinSize { get => _minSize ?? Open.MinSize; set => Set(ref _minSize, value); }

    /// <summary>The colour of the thick copy behind the letters.</summary>
    public Color Edge { get => _edge ?? Open.Edge; set => Set(ref _edge, value); }

    /// <inheritdoc cref="TextStyle.EdgeWidth"/>
    public float EdgeWidth => Open.EdgeWidth;

    public Align Align { get => _align; set => Set(ref _align, value); }

    /// <summary>Breaks lines that are wider than the rectangle.</summary>
    public bool Wrap { get => _wrap; set => Set(ref _wrap, value); }

    /// <summary>What <c>&lt;sprite=0&gt;</c> counts in.</summary>
    public Sheet? Sheet { get => _sheet; set => Set(ref _sheet, value); }

    /// <summary>Shows tags as letters, as in what a player has written.</summary>
    public bool Plain { get => _plain; set => Set(ref _plain, value); }

    protected override Color OwnColor => Open.Color;

    /// <summary>All in as few lines as the text has itself.</summary>
    public float PreferredWidth => Block.Natural.Size.X;

    /// <summary>For the width that the rectangle has now.</summary>
    public float PreferredHeight => Block.Fit(new(UiRect!.Size.X, float.PositiveInfinity), _wrap, MinSize).Layout.Size.Y;

    /// <summary>The lines as they stand in the rectangle, and how much smaller they are drawn.</summary>
    public (TextLayout Layout, float Scale) Shown => Block.Fit(UiRect!.Size, _wrap, MinSize);

    /// <summary>The upper left corner of the lines, in the space of the letters.</summary>
    public Vector2 TextCorner
    {
        get
        {
            (TextLayout layout, float scale) = Shown;
            Rect room = UiRect!.Rect;
            Vector2 free = room.Size - layout.Size * scale;
            return new(room.XMin + free.X * ShownAlign.PartBefore(0), room.YMax - free.Y * ShownAlign.PartBefore(1));
        }
    }

    /// <summary>From the rectangle's own space to that of the letters, or back. They differ where the interface is mirrored.</summary>
    public Vector2 ToLetters(Vector2 point) => IsMirrored ? point with { X = 2 * UiRect!.Rect.Center.X - point.X } : point;

    /// <summary>The id of the link at a point of the rectangle's own space, or null.</summary>
    public string? LinkAt(Vector2 point)
    {
        (TextLayout layout, float scale) = Shown;
        Vector2 offset = ToLetters(point) - TextCorner;
        return layout.LinkAt(new Vector2(offset.X, -offset.Y) / scale);
    }

    /// <summary>How far the first letters of a plain line reach, spaces at the end included.</summary>
    internal float Reach(int letters) => (Width(_text[..letters] + "|") - Width("|")) * Shown.Scale;

    private float Width(string letters) => TextLayout.Of(Request(StyledText.Plain(letters))).Size.X;

    private bool IsMirrored => UiRect?.RootCanvas is { IsMirrored: true };

    private Align ShownAlign => IsMirrored ? _align.Mirrored() : _align;

    private TextRequest Request(StyledText text) => new(text, Font, Size, _sheet, ShownAlign, FromRight: IsMirrored);

    private TextBlock Block
    {
        get
        {
            if (_block != null && _isBlockMirrored == IsMirrored) return _block;
            _isBlockMirrored = IsMirrored;
            return _block = new(Request(_plain ? StyledText.Plain(_text) : StyledText.Read(_text)));
        }
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        _block = null;
        MarkChanged();
        UiRect?.MarkLayout();
    }
}
