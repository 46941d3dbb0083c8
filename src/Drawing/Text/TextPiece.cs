using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>Letters of a line that are drawn at once, or a picture among them.</summary>
/// <param name="Place">Where its baseline begins.</param>
internal sealed record TextPiece(
    SKPoint Place, float Width, float Size, SKTextBlob? Letters, Sprite? Sprite, Color? Color, bool IsUnderlined);
