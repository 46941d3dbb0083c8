namespace Sawmill.Fonts;

/// <summary>Measures the white beside a glyph, row by row.</summary>
internal static class Margins
{
    /// <summary>How far the edge stands back from the glyph's outermost point, on average: round and open letters may come closer.</summary>
    public static double White(Shape s, bool left, bool tall)
    {
        var (x0, y0, x1, y1) = s.Box;
        var edge = Edge(s, left, left ? x0 : x1);
        double top = Math.Min(tall ? Skeleton.CapHeight : Skeleton.XHeight, y1 / (double)Face.Scale), bottom = Math.Max(0, y0 / (double)Face.Scale);
        return Enumerable.Range(0, Rows).Where(i => Height(i) > bottom && Height(i) < top).Select(i => Math.Min(edge[i], 85)).DefaultIfEmpty(0).Average();
    }

    public const int Rows = 110, RowHeight = 10, Lowest = -200;
    static double Height(int row) => Lowest + (row + .5) * RowHeight;

    /// <summary>White between a vertical line and the glyph for each row, in text file units.</summary>
    public static double[] Edge(Shape s, bool left, double line)
    {
        var edge = Enumerable.Repeat(999.0, Rows).ToArray();
        void Add(double x, double y)
        {
            int row = (int)Math.Floor((y / Face.Scale - Lowest) / RowHeight);
            if (row >= 0 && row < Rows) edge[row] = Math.Min(edge[row], (left ? x - line : line - x) / Face.Scale);
        }
        foreach (var (of, dx, dy) in s.Parts.Count == 0 ? [(s, 0, 0)] : s.Parts)
            foreach (var loop in of.Loops)
                for (int i = 0; i < loop.Count; i++)
                {
                    if (!loop[i].On) continue;
                    Dot a = loop[i], m = loop[(i + 1) % loop.Count], b = m.On ? m : loop[(i + 2) % loop.Count];
                    if (m.On) m = new((a.X + b.X) / 2, (a.Y + b.Y) / 2, false);
                    int n = 2 + (int)(Math.Abs(b.Y - a.Y) / 8);
                    for (int k = 0; k <= n; k++)
                    {
                        double t = k / (double)n, u = 1 - t;
                        Add(a.X * u * u + m.X * 2 * u * t + b.X * t * t + dx, a.Y * u * u + m.Y * 2 * u * t + b.Y * t * t + dy);
                    }
                }
        return edge;
    }
}
