namespace Engine;

/// <summary>
/// A text. It reads <c>&lt;color=#RRGGBBAA&gt;</c>, colour names, <c>&lt;b&gt;</c>, <c>&lt;i&gt;</c>, <c>&lt;u&gt;</c>,
/// <c>&lt;size=30&gt;</c>, <c>&lt;br&gt;</c>, <c>&lt;link=id&gt;</c> and <c>&lt;sprite=0&gt;</c> from its sheet; unknown tags stay visible.
/// What it leaves open comes from its style.
/// </summary>
public sealed class UiLabel : UiGraphic, ILayoutSize, ILabel
{
    [Authored] private float? _size;
    [Authored] private float? _minSize;
    [Authored] private Color? _edge;

    private TextBlock? _block;
    private bool _isBlockMirrored;

    private TextStyle Open => Style ?? Theme.Current.PlainText;

    [field: Authored] public TextStyle? Style { get; set => Set(ref field, value); }
    [field: Authored] public string Text { get; set => Set(ref field, value ?? ""); } = "";
    [field: Authored] public Font? Font { get => field ?? Open.Font; set => Set(ref field, value); }
    public float Size { get => _size ?? Open.Size; set => Set(ref _size, value); }

    /// <summary>A text that does not fit may shrink to this size; 0 keeps it as it is.</summary>
    public float MinSize { get => _minSize ?? Open.MinSize; set => Set(ref _minSize, value); }

    /// <summary>The colour of the thick copy behind the letters.</summary>
    public Color Edge { get => _edge ?? Open.Edge; set => Set(ref _edge, value); }

    /// <inheritdoc cref="TextStyle.EdgeWidth"/>
    public float EdgeWidth => Open.EdgeWidth;

    [field: Authored] public Align Align { get; set => Set(ref field, value); } = Align.Left;

    /// <summary>Breaks lines that are wider than the rectangle.</summary>
    [field: Authored] public bool Wrap { get; set => Set(ref field, value); } = true;

    /// <summary>What <c>&lt;sprite=0&gt;</c> counts in.</summary>
    [field: Authored] public Sheet? Sheet { get; set => Set(ref field, value); }

    /// <summary>Shows tags as letters, as in what a player has written.</summary>
    [field: Authored] public bool Plain { get; set => Set(ref field, value); }

    protected override Color OwnColor => Open.Color;

    /// <summary>All in as few lines as the text has itself.</summary>
    public float PreferredWidth => Block.Natural.Size.X;

    /// <summary>For the width that the rectangle has now.</summary>
    public float PreferredHeight => Block.Fit(new(UiRect!.Size.X, float.PositiveInfinity), Wrap, MinSize).Layout.Size.Y;

    /// <summary>The lines as they stand in the rectangle, and how much smaller they are drawn.</summary>
    public (TextLayout Layout, float Scale) Shown => Block.Fit(UiRect!.Size, Wrap, MinSize);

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
    internal float Reach(int letters) => (Width(Text[..letters] + "|") - Width("|")) * Shown.Scale;

    private float Width(string letters) => TextLayout.Of(Request(StyledText.Plain(letters))).Size.X;

    private bool IsMirrored => UiRect?.RootCanvas is { IsMirrored: true };

    private Align ShownAlign => IsMirrored ? Align.Mirrored() : Align;

    private TextRequest Request(StyledText text) => new(text, Font, Size, Sheet, ShownAlign, FromRight: IsMirrored);

    private TextBlock Block
    {
        get
        {
            if (_block != null && _isBlockMirrored == IsMirrored) return _block;
            _isBlockMirrored = IsMirrored;
            return _block = new(Request(Plain ? StyledText.Plain(Text) : StyledText.Read(Text)));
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
