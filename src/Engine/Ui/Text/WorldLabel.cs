namespace Engine;

/// <summary>A text that stands in the world, around its object's place. It reads what <see cref="UiLabel"/> reads.</summary>
public sealed class WorldLabel : SceneComponent
{
    [Authored] private TextStyle? _style;
    [Authored] private string _text = "";
    [Authored] private Color? _color;

    public TextStyle? Style { get => _style; set => _style = value; }
    public string Text { get => _text; set => _text = value; }
    public Color Color { get => _color ?? (_style ?? TextStyle.Plain).Color; set => _color = value; }

    /// <summary>The room the text takes, in units of the world.</summary>
    [DeclaredOnly]
    public Vector2 PreferredSize => default;
}
