using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>Draws laid out texts.</summary>
internal sealed class LabelPainter(ImagePainter images) : IDisposable
{
    // In parts of the text size.
    private const float EdgeDrop = 0.065f, UnderlineDrop = 0.11f, UnderlineWidth = 0.07f, MiddleOfCapitals = 0.35f;

    private readonly SKPaint _edge = new() { IsAntialias = true, Style = SKPaintStyle.StrokeAndFill, StrokeJoin = SKStrokeJoin.Round };
    private readonly SKPaint _fill = new() { IsAntialias = true };

    /// <summary>Draws the lines from their upper left corner on.</summary>
    public void Draw(SKCanvas canvas, TextLayout layout, Color color, Color edge, float edgeWidth)
    {
        if (layout is not ShapedText text) return;
        // The whole edge lies behind all letters: those of one piece must not cover another's.
        if (edge.A > 0)
        {
            _edge.Color = edge.WithAlpha(edge.A * color.A).ToSkia();
            foreach (TextPiece piece in text.Pieces) DrawEdge(canvas, piece, edgeWidth);
        }
        foreach (TextPiece piece in text.Pieces)
            DrawPiece(canvas, piece, piece.Color is { } own ? own.WithAlpha(own.A * color.A) : color);
    }

    private void DrawEdge(SKCanvas canvas, TextPiece piece, float width)
    {
        if (piece.Letters == null) return;
        _edge.StrokeWidth = piece.Size * width;
        canvas.DrawText(piece.Letters, piece.Place.X, piece.Place.Y + piece.Size * EdgeDrop, _edge);
    }

    private void DrawPiece(SKCanvas canvas, TextPiece piece, Color color)
    {
        _fill.Color = color.ToSkia();
        if (piece.Letters != null) canvas.DrawText(piece.Letters, piece.Place.X, piece.Place.Y, _fill);
        if (piece.IsUnderlined)
            canvas.DrawRect(piece.Place.X, piece.Place.Y + piece.Size * UnderlineDrop, piece.Width, piece.Size * UnderlineWidth, _fill);
        if (!piece.Sprite.Exists()) return;
        float height = piece.Size * LineSetter.SpriteHeight, gap = piece.Size * LineSetter.SpriteGap;
        SKRect place = SKRect.Create(
            piece.Place.X + gap, piece.Place.Y - piece.Size * MiddleOfCapitals - height / 2, piece.Width - 2 * gap, height);
        images.DrawSprite(canvas, piece.Sprite, place, Color.White.WithAlpha(color.A));
    }

    public void Dispose()
    {
        _edge.Dispose();
        _fill.Dispose();
    }
}
