using System.Text;

namespace Sawmill.Fonts;

/// <summary>All glyphs of one weight: drawn, spaced, accented and kerned. Units: 2000 to the em, twice the text file's.</summary>
internal sealed class Face
{
    public const int Scale = 2, Em = 1000 * Scale;

    /// <summary>The least white on a side.</summary>
    private const double LeastSide = 16;

    private readonly Skeleton _skeleton;

    public Face(Source source, Weight weight)
    {
        (Weight, _skeleton) = (weight, new(weight.Pen, weight.Wide));
        Shapes.AddRange([.. source.Glyphs.AsParallel().AsOrdered().Select(Draw)]);
        Accents accents = new(source, weight, Shapes);
        foreach (Rune letter in source.Compose.EnumerateRunes()) Shapes.Add(accents.Compose(letter));
        for (int i = 0; i < Shapes.Count; i++) Shapes[i].Index = i;
        Kerning = Fonts.Kerning.Measure(Shapes, source.Kerning);
    }

    public Weight Weight { get; }

    public List<Shape> Shapes { get; } = [];

    public Dictionary<(int Left, int Right), int> Kerning { get; }

    private Shape Draw(Glyph glyph)
    {
        Shape shape = new() { Name = glyph.Name, Codes = glyph.Codes };
        shape.Loops = [.. Outline.Of(_skeleton.Trace(glyph)).Select(loop => loop.ConvertAll(Scaled))];
        (int start, _, int end, _) = shape.Box;
        (double left, double right) = SidesOf(shape, glyph);
        int move = (int)Math.Round(left) - start;
        shape.Loops = [.. shape.Loops.Select(loop => loop.ConvertAll(dot => dot with { X = dot.X + move }))];
        shape.Moved = move / (double)Scale;
        shape.Advance = glyph.Number("adv") is { } width ? (int)(width * Scale) : end + move + (int)Math.Round(right);
        return shape;
    }

    private static Dot Scaled(Dot dot) => new(Math.Round(dot.X * Scale), Math.Round(dot.Y * Skeleton.Flat * Scale), dot.On);

    /// <summary>The white that a glyph brings along on its left and right.</summary>
    private (double Left, double Right) SidesOf(Shape shape, Glyph glyph)
    {
        double left = glyph.Number("l") ?? 0, right = glyph.Number("r") ?? 0;
        if (glyph.Number("adv") is { } width)
        {
            // Of a fixed width: it stands in the middle, moved by l.
            (int start, _, int end, _) = shape.Box;
            left = (width * Scale - (end - start)) / 2 + left * Scale;
            return (left, width * Scale - (end - start) - left);
        }
        bool isTall = Rune.IsUpper(shape.Rune) || Rune.IsDigit(shape.Rune);
        double side = 72 - Weight.Pen * 0.2 + (isTall ? 4 : 0);
        return ((left + Beside(isLeft: true)) * Scale, (right + Beside(isLeft: false)) * Scale);

        double Beside(bool isLeft) => Math.Max(LeastSide, side - 0.62 * Margins.White(shape, isLeft, isTall));
    }
}
