using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>The looks of one kind of <see cref="UiShape"/>: the fields there say what they mean.</summary>
public sealed class ShapeStyle : AuthoredAsset, IFromText<ShapeStyle>
{
    public float Radius;
    public TwoTone Face = Color.White;
    public Color Lip;
    public float LipHeight = 9;
    public Color Shadow;
    public float ShadowDrop = 8;
    public float ShadowBlur = 7;
    public Color Shine;
    public float ShineWidth = 4;
    public TwoTone Rim = Color.Clear;
    public float RimWidth = 4;

    /// <summary>Written as its name in the theme.</summary>
    static bool IFromText<ShapeStyle>.TryRead(FieldText from, [MaybeNullWhen(false)] out ShapeStyle value)
    {
        if (from.Text.StartsWith('@')) return from.TryFind(out value);
        value = from.Theme.Shape(from.Text);
        return value != null || from.Unknown("a style of shapes", from.Text, from.Theme.Parts.OfType<ShapeStyle>().Select(s => s.Name));
    }
}
