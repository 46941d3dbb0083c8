using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>The looks of one kind of text.</summary>
public sealed class TextStyle : AuthoredAsset, IFromText<TextStyle>
{
    public Font? Font;
    public float Size = 34;
    public Color Color = Color.White;

    /// <summary>A thick copy of the letters behind them, slightly lower, that keeps light text readable.</summary>
    public Color Edge;

    /// <summary>How thick that copy is, in parts of the text size.</summary>
    public float EdgeWidth = 0.05f;

    /// <summary>A text that does not fit may shrink to this size; 0 keeps it as it is.</summary>
    public float MinSize;

    /// <summary>Written as its name in the theme.</summary>
    static bool IFromText<TextStyle>.TryRead(FieldText from, [MaybeNullWhen(false)] out TextStyle value)
    {
        if (from.Text.StartsWith('@')) return from.TryFind(out value);
        value = from.Theme.Text(from.Text);
        return value != null || from.Unknown("a style of texts", from.Text, from.Theme.Parts.OfType<TextStyle>().Select(s => s.Name));
    }
}
