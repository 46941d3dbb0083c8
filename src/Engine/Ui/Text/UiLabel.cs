namespace Engine;

/// <summary>
/// A text. It reads <c>&lt;color=#RRGGBBAA&gt;</c>, colour names, <c>&lt;b&gt; &lt;i&gt; &lt;u&gt; &lt;size=30&gt; &lt;br&gt; &lt;link=id&gt;</c>
/// and <c>&lt;sprite=0&gt;</c> from its sheet; unknown tags stay visible. What it leaves open comes from its style.
/// </summary>
public sealed class UiLabel : UiGraphic, ILayoutSize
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

    private TextStyle Open => _style ?? TextStyle.Plain;

    public TextStyle? Style { get => _style; set => _style = value; }
    public string Text { get => _text; set => _text = value; }
    public Font? Font { get => _font ?? Open.Font; set => _font = value; }
    public float Size { get => _size ?? Open.Size; set => _size = value; }

    /// <summary>A text that does not fit may shrink to this size; 0 keeps it as it is.</summary>
    public float MinSize { get => _minSize ?? Open.MinSize; set => _minSize = value; }

    /// <summary>The colour of the thick copy behind the letters.</summary>
    public Color Edge { get => _edge ?? Open.Edge; set => _edge = value; }

    public Align Align { get => _align; set => _align = value; }

    /// <summary>Breaks lines that are wider than the rectangle.</summary>
    public bool Wrap { get => _wrap; set => _wrap = value; }

    /// <summary>What <c>&lt;sprite=0&gt;</c> counts in.</summary>
    public Sheet? Sheet { get => _sheet; set => _sheet = value; }

    protected override Color OwnColor => Open.Color;

    [DeclaredOnly]
    public float PreferredWidth => 0;

    [DeclaredOnly]
    public float PreferredHeight => 0;

    /// <summary>The id of the link at a point of the rectangle's own space, or null.</summary>
    [DeclaredOnly]
    public string? LinkAt(Vector2 point) => null;
}
