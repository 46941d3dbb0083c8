namespace Engine;

/// <summary>What tags in a text say about some of its letters; the rest is up to the label.</summary>
public readonly record struct LetterStyle
{
    public Color? Color { get; init; }

    /// <summary>0 for the label's own size.</summary>
    public float Size { get; init; }

    public bool IsBold { get; init; }
    public bool IsItalic { get; init; }
    public bool IsUnderlined { get; init; }
    public string? Link { get; init; }

    /// <summary>A picture of the label's sheet stands in place of the letter: its number there, counted from 1.</summary>
    public int Sprite { get; init; }
}

/// <summary>Letters of one style.</summary>
public readonly record struct TextSpan(int Start, int End, LetterStyle Style);
