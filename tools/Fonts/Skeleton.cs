namespace Sawmill.Fonts;

/// <summary>
/// Turns the grid of the text file into real units for one weight.
/// On the grid a stroke whose middle is at 0, X, C or A touches the baseline, x-height, capital height or ascender.
/// </summary>
internal sealed class Skeleton(double pen, double wide)
{
    public const double X = 390, C = 570, A = 605, D = -180, Overshoot = 9;
    public const double XHeight = 515, CapHeight = 700, Ascender = 735, Descender = -185;
    /// <summary>Level strokes are this much thinner than upright ones, because they look heavier.</summary>
    public const double Flat = .9;
    /// <summary>Corners and ends of strokes are rounded with this part of the half width: 1 gives half circles.</summary>
    const double Soft = .78;

    public double Half => pen / 2 * Flat;

    public double Y(double y)
    {
        double h = Half;
        if (y < D) return Descender + h + (y - D);
        if (y < 0) return h + (Descender) * (y / D);
        if (y < X) return h + (XHeight - 2 * h) * (y / X);
        if (y < C) return XHeight - h + (CapHeight - XHeight) * (y - X) / (C - X);
        return CapHeight - h + y - C;
    }

    /// <summary>Samples the strokes. The result is stretched upwards by 1 / Flat, so that the pen can be a circle.</summary>
    public List<(int Stroke, List<Spot>)> Trace(Glyph g)
    {
        double half = pen / 2 * (g.Number("pen") ?? 1);
        return g.Strokes.SelectMany((s, i) => Trace(s, half).Select(l => (i, l))).ToList();
    }

    List<List<Spot>> Trace(List<Piece> s, double half)
    {
        bool Round(int i) => i >= 0 && i < s.Count && s[i].Kind is 'v' or 'h' or 'c';
        V At(int i)
        {
            var p = s[i].P;
            bool level = i > 0 && s[i].Kind == 'v' || i + 1 < s.Count && s[i + 1].Kind == 'h';
            bool loop = s[0].P == s[^1].P;
            bool both = (Round(i) || i == 0 && (!loop || Round(s.Count - 1))) && (i == s.Count - 1 ? !loop || Round(1) : Round(i + 1));
            double over = !level || !both ? 0 : p.Y is 0 or D ? -Overshoot : p.Y is X or C or A ? Overshoot : 0;
            // thinner or thicker strokes touch the same line
            double gap = (Half - half * Flat * s[i].Width) * (p.Y is 0 or D ? -1 : p.Y is X or C or A ? 1 : 0);
            return Real(p, over + gap);
        }
        var spots = new List<Spot>();
        if (s.Count == 1) return [[new(At(0), new(1, 0), half * s[0].Width)]];
        for (int i = 1; i < s.Count; i++)
        {
            V a = At(i - 1), d = At(i), b, c;
            var p = s[i];
            double k = p.Tension;
            (b, c) = p.Kind switch
            {
                'v' => (new V(a.X, a.Y + (d.Y - a.Y) * k), new V(d.X + (a.X - d.X) * k, d.Y)),
                'h' => (new V(a.X + (d.X - a.X) * k, a.Y), new V(d.X, d.Y + (a.Y - d.Y) * k)),
                'c' => (a + Real(p.C1, 0) - Real(s[i - 1].P, 0), d + Real(p.C2, 0) - Real(p.P, 0)),
                _ => (a + (d - a) * (1 / 3.0), a + (d - a) * (2 / 3.0)),
            };
            double wa = s[i - 1].Width, wd = p.Width;
            int n = p.Kind == 'l' && wa == wd ? 1 : 40;
            for (int j = 0; j <= n; j++)
            {
                double t = j / (double)n, u = 1 - t;
                var at = a * (u * u * u) + b * (3 * u * u * t) + c * (3 * u * t * t) + d * (t * t * t);
                var dir = ((b - a) * (u * u) + (c - b) * (2 * u * t) + (d - c) * (t * t)).Unit;
                spots.Add(new(at, dir, half * (wa + (wd - wa) * t * t * (3 - 2 * t))));
            }
        }
        var all = new List<List<Spot>> { spots };
        void Corner(Spot at, V towards)     // fills a corner so that it is less round
        {
            double r = at.R * Soft;
            all.Add([at with { T = towards.Unit }, new(at.P + towards * (at.R - r), towards.Unit, r)]);
        }
        void End(Spot at, V t)
        {
            V n = new(-t.Y, t.X);
            Corner(at, t + n);
            Corner(at, t - n);
        }
        Spot Settle(Spot at, V t, double y)     // a slanting end must not cross the line it stands on
        {
            double beyond = at.R * (1 - Soft) * (Math.Abs(t.X) + Math.Abs(t.Y) - 1);
            return y is 0 or X or C or A or D && Math.Abs(t.Y) > .4 ? at with { P = at.P - t * (beyond / Math.Abs(t.Y)) } : at;
        }
        if (s[0].P != s[^1].P)
        {
            spots[0] = Settle(spots[0], spots[0].T * -1, s[0].P.Y);
            spots[^1] = Settle(spots[^1], spots[^1].T, s[^1].P.Y);
            End(spots[0], spots[0].T * -1);
            End(spots[^1], spots[^1].T);
        }
        for (int i = 1; i < spots.Count - 1; i++)
        {
            V a = spots[i].T, b = spots[i + 1].T;
            if (spots[i].P == spots[i + 1].P && Math.Abs(a.Cross(b)) > .95) Corner(spots[i], a - b);
        }
        return all;
    }

    V Real(V p, double over) => new(p.X * wide, (Y(p.Y) + over) / Flat);
}
