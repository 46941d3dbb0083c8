namespace Sawmill.Fonts;

/// <summary>Turns the samples of an edge into few lines and quadratic curves.</summary>
internal static class CurveFit
{
    static V Aim(double angle) => new(Math.Cos(angle), Math.Sin(angle));
    static double Turn(double a, double b) => Math.IEEERemainder(b - a, 2 * Math.PI);

    /// <summary>Where the tangents of two points meet, or nothing when they do not meet between the points.</summary>
    static V? Meet(V a, double da, V b, double db)
    {
        V u = Aim(da), w = Aim(db), ab = b - a;
        double s = u.Cross(w);
        if (Math.Abs(s) < 1e-4) return (a + b) * .5;
        double i = ab.Cross(w) / s, j = ab.Cross(u) / s;
        return i > -.05 && j < .05 ? a + u * i : null;
    }

    /// <summary>Fits lines and quadratic curves, with points at corners, at extremes and where lines begin.</summary>
    public static List<Dot> Fit(List<Node> raw)
    {
        var n = new List<Node>();
        for (int i = 0; i < raw.Count; i++)
        {
            Node a = raw[i], b = raw[(i + 1) % raw.Count];
            n.Add(a);
            double turn = Turn(a.Out, b.In);
            var m = Meet(a.P, a.Out, b.P, b.In);
            if (Math.Abs(turn) > .5)
            {
                if (m is V c && (c - a.P).Length < 3 * Outline.Step) n.Add(new(c, a.Out, b.In, true));
                else { n[^1] = a with { Break = true }; n.Add(new((a.P + b.P) * .5, a.Out, b.In, true)); }
            }
            else if (Math.Abs(turn) > 1e-5 && m is V q)
                for (int k = -2; k <= 2; k++)       // an extreme between two samples gets its own point
                {
                    double axis = k * Math.PI / 2, ta = Turn(a.Out, axis), tb = Turn(axis, b.In);
                    if (ta * tb <= 0 || Math.Abs(ta) > Math.Abs(turn) || k == -2) continue;
                    V side = new(-Math.Sin(axis), Math.Cos(axis)), d1 = q - a.P, d2 = b.P - q;
                    double t = d1.Dot(side) / (d1 - d2).Dot(side);
                    if (t is > 0 and < 1) n.Add(new(a.P * ((1 - t) * (1 - t)) + q * (2 * t * (1 - t)) + b.P * (t * t), axis, axis, true));
                }
        }
        int count = n.Count;
        Node At(int i) => n[(i % count + count) % count];
        bool Straight(int i) => Math.Abs(Turn(At(i).Out, At(i + 1).In)) < 1e-3;
        for (int i = 0; i < count; i++)
        {
            if (Straight(i - 1) != Straight(i)) n[i] = n[i] with { Break = true };
            double before = Turn(At(i - 1).Out, At(i).In), after = Turn(At(i).Out, At(i + 1).In);
            if (before * after < 0 && Math.Min(Math.Abs(before), Math.Abs(after)) > 2e-3) n[i] = n[i] with { Break = true };
        }
        int start = Math.Max(0, n.FindIndex(x => x.Break));
        var dots = new List<Dot>();
        for (int i = start; i < start + count;)
        {
            int j = i + 1;
            while (!At(j).Break && j < start + count) j++;
            dots.Add(new(At(i).P.X, At(i).P.Y, true));
            if (!Enumerable.Range(i, j - i).All(Straight)) Curve(i, j);
            i = j;
        }
        return dots;

        void Curve(int i, int j)
        {
            var sum = new double[j - i + 1];
            for (int k = i; k < j; k++) sum[k - i + 1] = sum[k - i] + Math.Abs(Turn(At(k).Out, At(k + 1).In)) + 1e-4 * (At(k + 1).P - At(k).P).Length;
            for (int pieces = 1; ; pieces++)
            {
                var cut = Enumerable.Range(0, pieces + 1).Select(k => i + Array.FindIndex(sum, s => s >= sum[^1] * k / pieces - 1e-9)).ToArray();
                bool last = pieces == 10 || pieces >= j - i;
                if (!last && !Enumerable.Range(0, pieces).All(k => Good(cut[k], cut[k + 1]))) continue;
                for (int k = 0; k < pieces; k++)
                {
                    Node a = At(cut[k]), b = At(cut[k + 1]);
                    if (k > 0) dots.Add(new(a.P.X, a.P.Y, true));
                    var m = Meet(a.P, a.Out, b.P, b.In) ?? (a.P + b.P) * .5;
                    dots.Add(new(m.X, m.Y, false));
                }
                return;
            }
        }

        bool Good(int i, int j)
        {
            Node a = At(i), b = At(j);
            if (i == j || Meet(a.P, a.Out, b.P, b.In) is not V m) return false;
            for (int k = i + 1; k < j; k++)
            {
                // solve for the place on the curve that lies as far along the chord as the sample
                V chord = (b.P - a.P).Unit, p = At(k).P;
                double lo = 0, hi = 1, want = (p - a.P).Dot(chord);
                V q = a.P;
                for (int s = 0; s < 14; s++)
                {
                    double t = (lo + hi) / 2;
                    q = a.P * ((1 - t) * (1 - t)) + m * (2 * t * (1 - t)) + b.P * (t * t);
                    if ((q - a.P).Dot(chord) < want) lo = t; else hi = t;
                }
                if ((q - p).Length > .2) return false;
            }
            return true;
        }
    }
}
