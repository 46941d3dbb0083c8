using Engine;

namespace Drawing;

/// <summary>A layout that can be drawn.</summary>
internal sealed class ShapedText(Vector2 size, bool breaksWords, IReadOnlyList<TextLayout.Link> links, TextPiece[] pieces)
    : TextLayout(size, breaksWords, links)
{
    public TextPiece[] Pieces => pieces;
}
