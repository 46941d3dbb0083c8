namespace Engine;

/// <summary>A text in lines, ready to be measured and drawn. Its space begins at the upper left corner, y downwards.</summary>
/// <param name="size">The widest line, and all lines together.</param>
/// <param name="breaksWords">Whether a word was too long for the lines.</param>
public class TextLayout(Vector2 size, bool breaksWords, IReadOnlyList<TextLayout.Link> links)
{
    private static readonly TextLayout Nothing = new(Vector2.Zero, false, []);

    /// <summary>A place that a finger can touch.</summary>
    public readonly record struct Link(Rect Area, string Id);

    /// <summary>Whoever measures the texts of this process. Without one they take no room.</summary>
    public static ITextShaper? Shaper { get; set; }

    public Vector2 Size { get; } = size;
    public bool BreaksWords { get; } = breaksWords;

    public string? LinkAt(Vector2 point)
    {
        foreach (Link link in links)
            if (link.Area.Contains(point)) return link.Id;
        return null;
    }

    internal static TextLayout Of(in TextRequest request) => Shaper?.Lay(request) ?? Nothing;
}
