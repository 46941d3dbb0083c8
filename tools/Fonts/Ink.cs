namespace Sawmill.Fonts;

/// <summary>
/// The strokes of a glyph as a field of distances: negative within the ink, zero on its edge. Where two strokes meet, their
/// edges melt together a little.
/// </summary>
internal sealed class Ink
{
    /// <summary>Over this distance they do.</summary>
    private const double Melt = 20;

    private readonly List<Part> _parts;

    /// <summary>A short piece of a stroke, from a circle around <paramref name="A"/> to one around A + D.</summary>
    /// <param name="StartAim">The stroke's direction at its beginning.</param>
    private readonly record struct Part(int Stroke, V A, V D, double Length, V StartAim, V EndAim, double StartRadius, double EndRadius)
    {
        /// <summary>How fast the radius grows; at the ends as fast as in the neighbours.</summary>
        public double Growth => Length == 0 ? 0 : (EndRadius - StartRadius) / Length;
        public double StartGrowth { get; init; } = Length == 0 ? 0 : (EndRadius - StartRadius) / Length;
        public double EndGrowth { get; init; } = Length == 0 ? 0 : (EndRadius - StartRadius) / Length;

        /// <summary>The pieces that continue it smoothly.</summary>
        public int Before { get; init; } = -1;
        public int After { get; init; } = -1;

        public double DistanceTo(V p)
        {
            double t = Math.Clamp(PlaceNearest(p), 0, 1);
            return (p - A - D * t).Length - (StartRadius + (EndRadius - StartRadius) * t);
        }

        /// <summary>Where its circle comes nearest to a point, 0 to 1; beyond that it is an end.</summary>
        private double PlaceNearest(V p)
        {
            if (Length == 0) return 0;
            double lean = Growth / Math.Sqrt(1 - Growth * Growth);
            return ((p - A).Dot(D) + lean * Math.Abs((p - A).Cross(D))) / (Length * Length);
        }

        /// <summary>How far a point lies ahead of a place on the stroke, in the stroke's own direction there.</summary>
        public double Ahead(double t, V p)
        {
            V d = p - A - D * t, aim = AimAt(t);
            double growth = GrowthAt(t);
            return d.Dot(aim) + growth / Math.Sqrt(1 - growth * growth) * Math.Abs(d.Cross(aim));
        }

        public V AimAt(double t) => (StartAim * (1 - t) + EndAim * t).Unit;
        public double GrowthAt(double t) => StartGrowth * (1 - t) + EndGrowth * t;
    }

    private Ink(List<Part> parts) => _parts = parts;

    public Ink(List<(int Stroke, List<Spot> Spots)> lines) : this(new List<Part>())
    {
        foreach ((int stroke, List<Spot> spots) in lines)
        {
            int first = _parts.Count;
            for (int i = 0; i < Math.Max(1, spots.Count - 1); i++)
            {
                Spot a = spots[i], b = spots[Math.Min(i + 1, spots.Count - 1)];
                double length = (b.P - a.P).Length;
                if (spots.Count == 1 || length > 1e-6) _parts.Add(new(stroke, a.P, b.P - a.P, length, a.T, b.T, a.R, b.R));
            }
            JoinSmoothly(first);
        }
    }

    private void JoinSmoothly(int first)
    {
        for (int i = first; i < _parts.Count; i++)
        {
            int next = i + 1 < _parts.Count ? i + 1 : first;
            Part a = _parts[i], b = _parts[next];
            if (i == next || (a.EndAim - b.StartAim).Length > 1e-6 || (a.A + a.D - b.A).Length > 1e-6) continue;
            double growth = (a.EndGrowth + b.StartGrowth) / 2;
            _parts[i] = a with { After = next, EndGrowth = growth };
            _parts[next] = _parts[next] with { Before = i, StartGrowth = growth };
        }
    }

    /// <summary>A square that holds all of it.</summary>
    public (V Low, V High) Bounds
    {
        get
        {
            double reach = _parts.Max(p => Math.Max(p.StartRadius, p.EndRadius));
            return (new(_parts.Min(p => Math.Min(p.A.X, p.A.X + p.D.X)) - reach, _parts.Min(p => Math.Min(p.A.Y, p.A.Y + p.D.Y)) - reach),
                new(_parts.Max(p => Math.Max(p.A.X, p.A.X + p.D.X)) + reach, _parts.Max(p => Math.Max(p.A.Y, p.A.Y + p.D.Y)) + reach));
        }
    }

    /// <summary>Only what lies near a point: enough for its surroundings, and much faster.</summary>
    public Ink Near(V point, double within) => new([.. _parts.Where(p => p.DistanceTo(point) < within)]);

    public double DistanceTo(V p)
    {
        (double nearest, double second, _, _) = Nearest(p);
        double melting = Math.Max(0, Melt - (second - nearest)) / Melt;
        return nearest - melting * melting * Melt / 4;
    }

    /// <summary>The direction of the edge at a point on it, exact because the strokes' directions are known.</summary>
    public double EdgeDirection(V p)
    {
        (double nearest, double second, int part, int other) = Nearest(p);
        V away = Away(part, p);
        double melting = Math.Max(0, Melt - (second - nearest)) / Melt;
        if (melting > 0) away = away * (1 - melting / 2) + Away(other, p) * (melting / 2);
        return Math.Atan2(-away.X, away.Y);
    }

    /// <summary>The distances to the nearest stroke and to the second nearest, and their parts there.</summary>
    private (double Nearest, double Second, int Part, int Other) Nearest(V p)
    {
        (double Nearest, double Second, int Part, int Other) best = (1e9, 1e9, -1, -1);
        for (int i = 0; i < _parts.Count; i++)
        {
            double distance = _parts[i].DistanceTo(p);
            if (best.Part < 0 || _parts[i].Stroke == _parts[best.Part].Stroke)
            {
                if (distance < best.Nearest) (best.Nearest, best.Part) = (distance, i);
            }
            else if (distance < best.Nearest)
            {
                best = (distance, best.Nearest, i, best.Part);
            }
            else if (distance < best.Second)
            {
                (best.Second, best.Other) = (distance, i);
            }
        }
        return best;
    }

    /// <summary>The direction in which the distance to a stroke grows.</summary>
    private V Away(int at, V p)
    {
        // The nearest piece by distance can be a neighbour of the one that p stands beside.
        for (int tries = 0; tries < 4; tries++)
        {
            if (_parts[at].Ahead(1, p) > 0 && _parts[at].After >= 0) at = _parts[at].After;
            else if (_parts[at].Ahead(0, p) < 0 && _parts[at].Before >= 0) at = _parts[at].Before;
            else break;
        }
        Part part = _parts[at];
        if (part.Length == 0 || part.Ahead(0, p) <= 0) return (p - part.A).Unit;
        if (part.Ahead(1, p) >= 0) return (p - part.A - part.D).Unit;
        double low = 0, high = 1;
        for (int i = 0; i < 20; i++)
        {
            double middle = (low + high) / 2;
            if (part.Ahead(middle, p) > 0) low = middle;
            else high = middle;
        }
        V aim = part.AimAt(low), side = new(-aim.Y, aim.X);
        double growth = part.GrowthAt(low);
        return side * (Math.Sign(side.Dot(p - part.A - part.D * low)) * Math.Sqrt(1 - growth * growth)) - aim * growth;
    }
}
