using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>Puts stretches side by side into lines, and the lines below each other.</summary>
internal sealed class LineSetter(TextRequest request, Face face)
{
    /// <summary>The height of a picture among letters, in parts of their size.</summary>
    public const float SpriteHeight = 1.15f;

    /// <summary>Keeps letters off it, on either side.</summary>
    public const float SpriteGap = 0.12f;

    private const float Slant = -0.2f;

    private readonly List<TextPiece> _pieces = [];
    private readonly List<(int First, int End, float Width)> _lines = [];
    private readonly List<(int Piece, string Id)> _links = [];
    private readonly List<Stretch> _line = [];
    private float _bottom;
    private bool _breaksWords;

    public static float SizeOf(in Stretch stretch, in TextRequest request) => stretch.Style.Size > 0 ? stretch.Style.Size : request.Size;

    public static Sprite? SpriteOf(in Stretch stretch, in TextRequest request) =>
        request.Sheet.OrNull()?.Sprites.ElementAtOrDefault(stretch.Style.Sprite - 1);

    public static float WidthOf(Sprite? sprite, float size) =>
        sprite.Exists() && sprite.Size.Y > 0 ? size * (SpriteHeight * sprite.Size.X / sprite.Size.Y + 2 * SpriteGap) : 0;

    public void Add(Paragraph paragraph, int start, int end, bool cutsWord = false)
    {
        _breaksWords |= cutsWord;
        if (end < paragraph.End)
            while (end > start && char.IsWhiteSpace(request.Text.Letters[end - 1])) end--;
        _line.Clear();
        foreach (Stretch stretch in paragraph.Stretches)
            if (stretch.Start < end && stretch.End > start) _line.Add(stretch.Within(start, end));
        OrderForReading();

        float ascent = 0, descent = 0;
        foreach (Stretch stretch in _line)
        {
            float size = SizeOf(stretch, request);
            ascent = Math.Max(ascent, face.Ascent * size);
            descent = Math.Max(descent, face.Descent * size);
        }
        if (_line.Count == 0) (ascent, descent) = (face.Ascent * request.Size, face.Descent * request.Size);
        int first = _pieces.Count;
        float baseline = _bottom + ascent, x = 0;
        foreach (Stretch stretch in _line)
        {
            TextPiece piece = Set(stretch, new(x, baseline));
            if (stretch.Style.Link is { } id) _links.Add((_pieces.Count, id));
            _pieces.Add(piece);
            x += piece.Width;
        }
        _lines.Add((first, _pieces.Count, x));
        _bottom = baseline + descent;
    }

    /// <summary>Turns around what runs leftwards, from the innermost quotation to the whole line.</summary>
    private void OrderForReading()
    {
        int deepest = 0;
        foreach (Stretch stretch in _line) deepest = Math.Max(deepest, stretch.Level);
        for (int level = deepest; level > 0; level--)
        {
            for (int i = 0; i < _line.Count; i++)
            {
                int end = i;
                while (end < _line.Count && _line[end].Level >= level) end++;
                if (end > i) _line.Reverse(i, end - i);
                i = end;
            }
        }
    }

    private TextPiece Set(in Stretch stretch, SKPoint place)
    {
        float size = SizeOf(stretch, request);
        LetterStyle style = stretch.Style;
        if (stretch.Face == null)
        {
            Sprite? sprite = SpriteOf(stretch, request);
            return new(place, WidthOf(sprite, size), size, null, sprite, style.Color, false);
        }
        GlyphRun run = stretch.Face.Shape(request.Text.Letters.AsSpan(stretch.Start, stretch.End - stretch.Start), stretch.IsLeftward);
        using SKFont font = new(stretch.Face.Typeface, size)
        {
            Edging = SKFontEdging.Antialias,
            Hinting = SKFontHinting.None,
            Subpixel = true,
            Embolden = stretch.Face.IsTooThin || style.IsBold && request.Font?.Bold == null,
            SkewX = style.IsItalic ? Slant : 0,
        };
        using SKTextBlobBuilder builder = new();
        SKPositionedRunBuffer glyphs = builder.AllocatePositionedRun(font, run.Glyphs.Length);
        run.Glyphs.CopyTo(glyphs.Glyphs);
        for (int i = 0; i < run.Places.Length; i++) glyphs.Positions[i] = new(run.Places[i].X * size, run.Places[i].Y * size);
        return new(place, run.Width * size, size, builder.Build(), null, style.Color, style.IsUnderlined);
    }

    /// <summary>Moves the lines to the side on which they are aligned.</summary>
    public ShapedText Finish()
    {
        float width = 0;
        foreach ((_, _, float w) in _lines) width = Math.Max(width, w);
        float side = request.Align.PartBefore(0);
        foreach ((int first, int end, float w) in _lines)
            for (int i = first; i < end; i++)
                _pieces[i] = _pieces[i] with { Place = _pieces[i].Place + new SKPoint((width - w) * side, 0) };
        TextLayout.Link[] links = [.. _links.Select(l => new TextLayout.Link(AreaOf(_pieces[l.Piece]), l.Id))];
        return new(new(width, _bottom), _breaksWords, links, [.. _pieces]);
    }

    private Rect AreaOf(TextPiece piece) =>
        new(piece.Place.X, piece.Place.Y - face.Ascent * piece.Size, piece.Width, (face.Ascent + face.Descent) * piece.Size);
}
