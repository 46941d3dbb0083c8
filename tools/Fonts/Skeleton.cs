namespace Sawmill.Fonts;

/// <summary>
/// Turns the grid of the text file into real units for one weight.
/// On the grid a stroke whose middle is at 0, X, C or A touches the baseline, x-height, capital height or ascender.
/// </summary>
internal sealed class Skeleton(double pen, double wide)
{
    public const double XHeight = 515, CapHeight = 700;

    /// <summary>Level strokes are this much thinner than upright ones, because they look heavier.</summary>
    public const double Flat = 0.9;

    private const double X = 390, C = 570, A = 605, D = -180, Descender = -185;

    /// <summary>Half the height of a level stroke.</summary>
    public double Half => pen / 2 * Flat;

    /// <summary>Samples the strokes. The result is stretched upwards by 1 / Flat, so that the pen can be a circle.</summary>
    public List<(int Stroke, List<Spot> Spots)> Trace(Glyph glyph)
    {
        double half = pen / 2 * (glyph.Number("pen") ?? 1);
        return [.. glyph.Strokes.SelectMany((stroke, i) => new StrokeTrace(this, stroke, half).Lines.Select(line => (i, line)))];
    }

    /// <summary>Whether a height of the grid is a line that strokes stand on (−1), one that they reach up to (1), or neither.</summary>
    public static int GuideAt(double y) => y switch
    {
        0 or D => -1,
        X or C or A => 1,
        _ => 0,
    };

    /// <param name="above">What is added to the height.</param>
    public V Real(V point, double above = 0) => new(point.X * wide, (HeightOf(point.Y) + above) / Flat);

    private double HeightOf(double y) => y switch
    {
        < D => Descender + Half + (y - D),
        < 0 => Half + Descender * (y / D),
        < X => Half + (XHeight - 2 * Half) * (y / X),
        < C => XHeight - Half + (CapHeight - XHeight) * (y - X) / (C - X),
        _ => CapHeight - Half + y - C,
    };
}
