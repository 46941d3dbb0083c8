using System.Text;

namespace Sawmill.Fonts;

/// <summary>Builds accented letters the way Unicode takes them apart.</summary>
internal sealed class Accents(Source source, Weight weight, List<Shape> shapes)
{
    private const int Cedilla = 0x327, CommaBelow = 0x326;

    /// <summary>Between two marks above each other, and beside a mark that is wider than its letter.</summary>
    private const int MarkGap = 18, SideRoom = 10 * Face.Scale;

    public Shape Compose(Rune letter)
    {
        List<int> codes = [.. letter.ToString().Normalize(NormalizationForm.FormD).EnumerateRunes().Select(rune => rune.Value)];
        Shape body = shapes.First(shape => shape.Codes.Contains(codes[0]));
        Glyph[] marks = [.. codes.Skip(1).Select(code => MarkOf(code, codes[0]))];
        if (marks.Any(IsAbove) && source.Find(body.Name).Options.TryGetValue("dotless", out string? dotless)) body = Named(dotless);
        Shape whole = new() { Name = $"u{letter.Value:X4}", Codes = [letter.Value], Advance = body.Advance, Parts = [(body, 0, 0)] };
        double rise = 0;
        foreach (Glyph mark in marks)
        {
            Shape drawn = Named(mark.Name);
            (double x, double y) = PlaceOn(body, mark);
            // Greek capitals carry it in front.
            if (letter.Value is > 0x385 and < 0x390) (x, y) = (body.Box.X0 / (double)Face.Scale - 20, 95);
            else if (IsAbove(mark)) y += rise;
            whole.Parts.Add((drawn, InUnits(x - MiddleOf(mark, drawn)), InUnits(y)));
            if (IsAbove(mark)) rise += (drawn.Box.Y1 - drawn.Box.Y0) / (double)Face.Scale + MarkGap;
        }
        MakeRoom(whole);
        return whole;
    }

    private static bool IsAbove(Glyph mark) => mark.Options["place"] == "top";

    private static int InUnits(double length) => (int)Math.Round(length * Face.Scale);

    private Shape Named(string name) => shapes.First(shape => shape.Name == name);

    /// <summary>Unicode calls the Baltic comma a cedilla.</summary>
    private Glyph MarkOf(int code, int letter)
    {
        if (code == Cedilla && "GKLNRTgklnrt".Contains((char)letter)) code = CommaBelow;
        return source.Glyphs.First(glyph => glyph.Options.GetValueOrDefault("mark") == $"{code:X4}");
    }

    /// <summary>Where the middle of a mark goes, in the units of the text file.</summary>
    private (double X, double Y) PlaceOn(Shape body, Glyph mark)
    {
        string place = mark.Options["place"];
        (int start, _, int end, int top) = body.Box;
        double x = source.Find(body.Name).Number(place) is { } given ? given * weight.Wide + body.Moved
            : place is "tail" or "horn" ? end / (double)Face.Scale - 50
            : (start + end) / 2.0 / Face.Scale;
        return (x, place is "top" or "horn" ? LiftOver(top / (double)Face.Scale) : 0);
    }

    /// <summary>Marks are drawn for small letters; above capitals and ascenders they stand higher.</summary>
    private static double LiftOver(double top) => Math.Max(0, top - Skeleton.XHeight) switch
    {
        < 60 => 0,
        < 200 => Skeleton.CapHeight - Skeleton.XHeight - 12,
        double lift => lift,
    };

    private double MiddleOf(Glyph mark, Shape drawn) => mark.Number("centre") is { } centre
        ? centre * weight.Wide + drawn.Moved
        : (drawn.Box.X0 + drawn.Box.X1) / 2.0 / Face.Scale;

    private static void MakeRoom(Shape shape)
    {
        int left = Math.Max(0, SideRoom - shape.Box.X0), right = Math.Max(0, shape.Box.X1 + SideRoom - shape.Advance);
        shape.Parts = shape.Parts.ConvertAll(part => (part.Of, part.DX + left, part.DY));
        shape.Advance += left + right;
    }
}
