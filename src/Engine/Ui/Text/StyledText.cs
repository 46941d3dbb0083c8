namespace Engine;

/// <summary>A text without its tags, and what they said.</summary>
public sealed class StyledText
{
    /// <summary>Holds the place of a picture among the letters.</summary>
    public const char SpriteLetter = '\uFFFC';

    internal StyledText(string letters, TextSpan[] spans) => (Letters, Spans) = (letters, spans);

    /// <summary>The letters that show; lines end in <c>\n</c>.</summary>
    public string Letters { get; }

    /// <summary>Side by side, from the first letter to the last.</summary>
    public IReadOnlyList<TextSpan> Spans { get; }

    /// <summary>Reads the tags of a label's text. Unknown ones are taken for letters.</summary>
    public static StyledText Read(string text) => text.Contains('<') ? new TagReader(text).Read() : Plain(text);

    /// <summary>Takes all for letters.</summary>
    public static StyledText Plain(string text) => new(text, [new(0, text.Length, default)]);
}
