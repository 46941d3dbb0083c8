namespace Sawmill.Fonts;

/// <summary>Measures the white beside a glyph, row by row, in the units of the text file.</summary>
internal static class Margins
{
    public const int Rows = 110, RowHeight = 10;
    private const int Lowest = -200;

    // White that is deeper than this looks no wider.
    private const double Deepest = 85, Open = 999;

    /// <summary>
    /// How far the edge stands back from the glyph's outermost point, on average: round and open letters may come closer.
    /// </summary>
    public static double White(Shape shape, bool left, bool tall)
    {
        (int x0, int y0, int x1, int y1) = shape.Box;
        double[] edge = Edge(shape, left, left ? x0 : x1);
        double top = Math.Min(tall ? Skeleton.CapHeight : Skeleton.XHeight, y1 / (double)Face.Scale);
        double bottom = Math.Max(0, y0 / (double)Face.Scale);
        return Enumerable.Range(0, Rows).Where(row => Height(row) > bottom && Height(row) < top)
            .Select(row => Math.Min(edge[row], Deepest)).DefaultIfEmpty(0).Average();
    }

    private static double Height(int row) => Lowest + (row + 0.5) * RowHeight;

    /// <summary>The white between an upright line and the glyph.</summary>
    public static double[] Edge(Shape shape, bool left, double line)
    {
        double[] edge = [.. Enumerable.Repeat(Open, Rows)];
        foreach ((Shape of, int dx, int dy) in shape.Parts.Count == 0 ? [(shape, 0, 0)] : shape.Parts)
        {
            foreach ((double x, double y) in of.Loops.SelectMany(Places))
            {
                int row = (int)Math.Floor(((y + dy) / Face.Scale - Lowest) / RowHeight);
                double white = (left ? x + dx - line : line - x - dx) / Face.Scale;
                if (row is >= 0 and < Rows) edge[row] = Math.Min(edge[row], white);
            }
        }
        return edge;
    }

    /// <summary>Points along an outline, close enough to hit every row.</summary>
    private static IEnumerable<(double X, double Y)> Places(List<Dot> loop)
    {
        for (int i = 0; i < loop.Count; i++)
        {
            if (!loop[i].On) continue;
            Dot a = loop[i], pull = loop[(i + 1) % loop.Count], b = pull.On ? pull : loop[(i + 2) % loop.Count];
            if (pull.On) pull = new((a.X + b.X) / 2, (a.Y + b.Y) / 2, false);
            int count = 2 + (int)(Math.Abs(b.Y - a.Y) / 8);
            for (int k = 0; k <= count; k++)
            {
                double t = k / (double)count, u = 1 - t;
                yield return (a.X * u * u + pull.X * 2 * u * t + b.X * t * t, a.Y * u * u + pull.Y * 2 * u * t + b.Y * t * t);
            }
        }
    }
}
