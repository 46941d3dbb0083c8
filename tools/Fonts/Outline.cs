namespace Sawmill.Fonts;

/// <summary>
/// Finds the edge of all strokes together: the line where the distance to the nearest stroke is zero.
/// This gives closed outlines without overlaps, drawn clockwise, holes the other way.
/// </summary>
internal sealed class Outline
{
    /// <summary>Between two samples of the edge.</summary>
    public const double Step = 3;

    const int Block = 16;

    /// <summary>Where two strokes meet, their edges melt together over this distance, like ink in a corner.</summary>
    const double Melt = 20;

    /// <summary>A short piece of a stroke between two circles. T: directions, K: how fast the radius grows, at both ends.</summary>
    record struct Part(int Stroke, V A, V D, double Len, V TA, V TB, double RA, double RB)
    {
        public double KA = Len == 0 ? 0 : (RB - RA) / Len, KB = Len == 0 ? 0 : (RB - RA) / Len;
        public int Before = -1, After = -1;     // neighbours that continue smoothly
    }

    readonly List<Part> parts = [];

    Outline(List<(int Stroke, List<Spot> Spots)> lines)
    {
        foreach (var (stroke, s) in lines)
        {
            int first = parts.Count;
            for (int i = 0; i < Math.Max(1, s.Count - 1); i++)
            {
                var (a, b) = (s[i], s[Math.Min(i + 1, s.Count - 1)]);
                if (s.Count == 1 || (b.P - a.P).Length > 1e-6) parts.Add(new(stroke, a.P, b.P - a.P, (b.P - a.P).Length, a.T, b.T, a.R, b.R));
            }
            for (int i = first; i < parts.Count; i++)
            {
                int j = i + 1 < parts.Count ? i + 1 : first;
                Part a = parts[i], b = parts[j];
                if (i == j || (a.TB - b.TA).Length > 1e-6 || (a.A + a.D - b.A).Length > 1e-6) continue;
                double k = (a.KB + b.KA) / 2;
                parts[i] = a with { After = j, KB = k };
                parts[j] = parts[j] with { Before = i, KA = k };
            }
        }
    }

    public static List<List<Dot>> Make(List<(int, List<Spot>)> lines) =>
        lines.Count == 0 ? [] : new Outline(lines).Loops().Select(CurveFit.Fit).Where(l => l.Count > 2).ToList();

    /// <summary>Place along a part whose circle comes nearest to p; beyond 0 and 1 it is an end.</summary>
    static double Along(in Part s, V p)
    {
        if (s.Len == 0) return 0;
        double taper = (s.RB - s.RA) / s.Len;
        return ((p - s.A).Dot(s.D) + taper / Math.Sqrt(1 - taper * taper) * Math.Abs((p - s.A).Cross(s.D))) / (s.Len * s.Len);
    }

    static double Distance(in Part s, V p)
    {
        double t = Math.Clamp(Along(s, p), 0, 1);
        return (p - s.A - s.D * t).Length - (s.RA + (s.RB - s.RA) * t);
    }

    /// <summary>Finds the nearest stroke and the second nearest.</summary>
    static (double D1, double D2, int I1, int I2) Nearest(List<Part> parts, V p)
    {
        var best = (D1: 1e9, D2: 1e9, I1: -1, I2: -1);
        for (int i = 0; i < parts.Count; i++)
        {
            double d = Distance(parts[i], p);
            if (best.I1 < 0 || parts[i].Stroke == parts[best.I1].Stroke) { if (d < best.D1) (best.D1, best.I1) = (d, i); }
            else if (d < best.D1) best = (d, best.D1, i, best.I1);
            else if (d < best.D2) (best.D2, best.I2) = (d, i);
        }
        return best;
    }

    static double Distance(List<Part> parts, V p)
    {
        var (d1, d2, _, _) = Nearest(parts, p);
        double near = Math.Max(0, Melt - (d2 - d1)) / Melt;
        return d1 - near * near * Melt / 4;
    }

    /// <summary>Direction of the edge at a point on it, exact because the strokes' directions are known.</summary>
    double Direction(V p)
    {
        var (d1, d2, i1, i2) = Nearest(parts, p);
        V n = Away(i1, p);
        double near = Math.Max(0, Melt - (d2 - d1)) / Melt;
        if (near > 0) n = n * (1 - near / 2) + Away(i2, p) * (near / 2);
        return Math.Atan2(-n.X, n.Y);
    }

    /// <summary>Direction in which the distance to a stroke grows.</summary>
    V Away(int i, V p)
    {
        // how far p lies ahead of a place on the stroke, measured along the stroke's own direction there
        static double Ahead(in Part s, double t, V p)
        {
            V d = p - s.A - s.D * t, along = (s.TA * (1 - t) + s.TB * t).Unit;
            double k = s.KA * (1 - t) + s.KB * t;
            return d.Dot(along) + k / Math.Sqrt(1 - k * k) * Math.Abs(d.Cross(along));
        }
        for (int tries = 0; tries < 4; tries++)
            if (Ahead(parts[i], 1, p) > 0 && parts[i].After >= 0) i = parts[i].After;
            else if (Ahead(parts[i], 0, p) < 0 && parts[i].Before >= 0) i = parts[i].Before;
            else break;
        var s = parts[i];
        if (s.Len == 0 || Ahead(s, 0, p) <= 0) return (p - s.A).Unit;
        if (Ahead(s, 1, p) >= 0) return (p - s.A - s.D).Unit;
        double lo = 0, hi = 1;
        for (int n = 0; n < 20; n++) { double m = (lo + hi) / 2; if (Ahead(s, m, p) > 0) lo = m; else hi = m; }
        V along = (s.TA * (1 - lo) + s.TB * lo).Unit, side = new(-along.Y, along.X);
        double taper = s.KA * (1 - lo) + s.KB * lo;
        return side * (Math.Sign(side.Dot(p - s.A - s.D * lo)) * Math.Sqrt(1 - taper * taper)) - along * taper;
    }

    List<List<Node>> Loops()
    {
        var next = new Dictionary<(int, int, bool), (int, int, bool)>();
        var place = new Dictionary<(int, int, bool), V>();
        double grow = parts.Max(s => Math.Max(s.RA, s.RB)) + 2 * Step;
        int Cell(double v) => (int)Math.Floor(v / (Step * Block));
        int x0 = Cell(parts.Min(s => Math.Min(s.A.X, s.A.X + s.D.X)) - grow), x1 = Cell(parts.Max(s => Math.Max(s.A.X, s.A.X + s.D.X)) + grow);
        int y0 = Cell(parts.Min(s => Math.Min(s.A.Y, s.A.Y + s.D.Y)) - grow), y1 = Cell(parts.Max(s => Math.Max(s.A.Y, s.A.Y + s.D.Y)) + grow);
        double reach = Step * Block * .75;
        for (int by = y0; by <= y1; by++)
            for (int bx = x0; bx <= x1; bx++)
            {
                var middle = At((bx + .5) * Block, (by + .5) * Block);
                double d = Distance(parts, middle);
                if (Math.Abs(d) > reach) continue;
                var near = parts.Where(s => Distance(s, middle) < d + 2 * reach).ToList();
                Cells(near, bx * Block, by * Block, next, place);
            }
        var loops = new List<List<Node>>();
        while (next.Count > 0)
        {
            var loop = new List<Node>();
            for (var e = next.Keys.First(); next.Remove(e, out var to); e = to)
                if (loop.Count == 0 || (place[e] - loop[^1].P).Length > .25 * Step)
                    loop.Add(new(place[e], Direction(place[e]), 0, false));
            if (loop.Count > 6) loops.Add(loop.Select(n => n with { Out = n.In }).ToList());
        }
        return loops;
    }

    /// <summary>The search grid, a little off the round numbers on which many edges lie.</summary>
    static V At(double x, double y) => new((x + .317) * Step, (y + .291) * Step);

    static void Cells(List<Part> near, int ox, int oy, Dictionary<(int, int, bool), (int, int, bool)> next, Dictionary<(int, int, bool), V> place)
    {
        var v = new double[Block + 1, Block + 1];
        for (int y = 0; y <= Block; y++)
            for (int x = 0; x <= Block; x++) v[x, y] = Distance(near, At(ox + x, oy + y));
        Span<(int X, int Y)> corner = [(0, 0), (1, 0), (1, 1), (0, 1)];
        for (int y = 0; y < Block; y++)
            for (int x = 0; x < Block; x++)
            {
                var enter = new List<(int, int, bool)>();
                var leave = new List<(int, int, bool)>();
                bool leaveFirst = false;
                for (int k = 0; k < 4; k++)
                {
                    var (a, b) = (corner[k], corner[(k + 1) % 4]);
                    double va = v[x + a.X, y + a.Y], vb = v[x + b.X, y + b.Y];
                    if (va < 0 == vb < 0) continue;
                    var id = (ox + x + Math.Min(a.X, b.X), oy + y + Math.Min(a.Y, b.Y), a.Y == b.Y);
                    if (enter.Count + leave.Count == 0) leaveFirst = va < 0;
                    (va < 0 ? leave : enter).Add(id);
                    if (!place.ContainsKey(id)) place[id] = Cross(near, id);
                }
                if (leaveFirst) { leave.Add(leave[0]); leave.RemoveAt(0); }
                bool joined = enter.Count == 2 && Distance(near, At(ox + x + .5, oy + y + .5)) < 0;
                for (int k = 0; k < enter.Count; k++) next[enter[k]] = leave[joined ? 1 - k : k];
            }
    }

    static V Cross(List<Part> near, (int X, int Y, bool Level) id)
    {
        V a = At(id.X, id.Y), b = id.Level ? a + new V(Step, 0) : a + new V(0, Step);
        if (Distance(near, a) > 0) (a, b) = (b, a);
        for (int i = 0; i < 16; i++)
        {
            var m = (a + b) * .5;
            if (Distance(near, m) < 0) a = m; else b = m;
        }
        return (a + b) * .5;
    }
}
