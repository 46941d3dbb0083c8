namespace Sawmill.Fonts;

/// <summary>
/// Turns the samples of an edge into few lines and quadratic curves, with points at corners, at extremes and where lines
/// begin.
/// </summary>
internal sealed class CurveFit
{
    private const int MostPieces = 10;

    /// <summary>How far a curve may miss a sample.</summary>
    private const double Tolerance = 0.2;

    private readonly List<Node> _nodes = [];
    private readonly List<Dot> _dots = [];

    public static List<Dot> Fit(List<Node> samples)
    {
        CurveFit fit = new();
        for (int i = 0; i < samples.Count; i++) fit.Add(samples[i], samples[(i + 1) % samples.Count]);
        fit.BreakAtLinesAndWaves();
        fit.Draw();
        return fit._dots;
    }

    private static double Turn(double from, double to) => Math.IEEERemainder(to - from, 2 * Math.PI);

    /// <summary>Where the tangents of two points meet, or nothing when they do not meet between the points.</summary>
    private static V? Meet(Node from, Node to)
    {
        V u = new(Math.Cos(from.Out), Math.Sin(from.Out)), w = new(Math.Cos(to.In), Math.Sin(to.In)), way = to.P - from.P;
        double sine = u.Cross(w);
        if (Math.Abs(sine) < 1e-4) return (from.P + to.P) * 0.5;
        double ahead = way.Cross(w) / sine, behind = way.Cross(u) / sine;
        return ahead > -0.05 && behind < 0.05 ? from.P + u * ahead : null;
    }

    private static V On(V from, V pull, V to, double t) => from * ((1 - t) * (1 - t)) + pull * (2 * t * (1 - t)) + to * (t * t);

    /// <summary>Takes over a sample, with the corner or the extreme that lies between it and the next.</summary>
    private void Add(Node node, Node next)
    {
        _nodes.Add(node);
        double turn = Turn(node.Out, next.In);
        V? meeting = Meet(node, next);
        if (Math.Abs(turn) > 0.5)
        {
            if (meeting is { } corner && (corner - node.P).Length < 3 * Outline.Step)
            {
                _nodes.Add(new(corner, node.Out, next.In, true));
                return;
            }
            _nodes[^1] = node with { Break = true };
            _nodes.Add(new((node.P + next.P) * 0.5, node.Out, next.In, true));
        }
        else if (Math.Abs(turn) > 1e-5 && meeting is { } pull)
        {
            AddExtremes(node, pull, next, turn);
        }
    }

    private void AddExtremes(Node node, V pull, Node next, double turn)
    {
        for (int quarter = -1; quarter <= 2; quarter++)
        {
            double axis = quarter * Math.PI / 2, before = Turn(node.Out, axis), after = Turn(axis, next.In);
            if (before * after <= 0 || Math.Abs(before) > Math.Abs(turn)) continue;
            V side = new(-Math.Sin(axis), Math.Cos(axis)), first = pull - node.P, second = next.P - pull;
            double t = first.Dot(side) / (first - second).Dot(side);
            if (t is > 0 and < 1) _nodes.Add(new(On(node.P, pull, next.P, t), axis, axis, true));
        }
    }

    /// <summary>Counts on around the loop.</summary>
    private Node At(int i) => _nodes[(i % _nodes.Count + _nodes.Count) % _nodes.Count];

    private double TurnAfter(int i) => Turn(At(i).Out, At(i + 1).In);

    private bool IsStraight(int i) => Math.Abs(TurnAfter(i)) < 1e-3;

    private void BreakAtLinesAndWaves()
    {
        for (int i = 0; i < _nodes.Count; i++)
        {
            double before = TurnAfter(i - 1), after = TurnAfter(i);
            bool isWave = before * after < 0 && Math.Min(Math.Abs(before), Math.Abs(after)) > 2e-3;
            if (isWave || IsStraight(i - 1) != IsStraight(i)) _nodes[i] = _nodes[i] with { Break = true };
        }
    }

    private void Draw()
    {
        int start = Math.Max(0, _nodes.FindIndex(n => n.Break)), end = start + _nodes.Count;
        for (int i = start; i < end;)
        {
            int next = i + 1;
            while (!At(next).Break && next < end) next++;
            _dots.Add(new(At(i).P.X, At(i).P.Y, true));
            if (!Enumerable.Range(i, next - i).All(IsStraight)) DrawCurve(i, next);
            i = next;
        }
    }

    /// <summary>Cuts the way into as few equally bent pieces as follow it closely.</summary>
    private void DrawCurve(int from, int to)
    {
        double[] bent = new double[to - from + 1];
        for (int i = from; i < to; i++)
            bent[i - from + 1] = bent[i - from] + Math.Abs(TurnAfter(i)) + 1e-4 * (At(i + 1).P - At(i).P).Length;
        int[] cuts = [];
        for (int pieces = 1; pieces <= Math.Min(MostPieces, to - from); pieces++)
        {
            cuts = [.. Enumerable.Range(0, pieces + 1).Select(k => from + Array.FindIndex(bent, b => b >= bent[^1] * k / pieces - 1e-9))];
            if (cuts.Zip(cuts.Skip(1), Follows).All(f => f)) break;
        }
        for (int i = 0; i + 1 < cuts.Length; i++)
        {
            Node a = At(cuts[i]), b = At(cuts[i + 1]);
            if (i > 0) _dots.Add(new(a.P.X, a.P.Y, true));
            V pull = Meet(a, b) ?? (a.P + b.P) * 0.5;
            _dots.Add(new(pull.X, pull.Y, false));
        }
    }

    /// <summary>Whether one curve from sample to sample passes close to all between them.</summary>
    private bool Follows(int from, int to)
    {
        Node a = At(from), b = At(to);
        if (from == to || Meet(a, b) is not { } pull) return false;
        V chord = (b.P - a.P).Unit;
        for (int i = from + 1; i < to; i++)
        {
            // The place on the curve that lies as far along the chord as the sample.
            V sample = At(i).P, place = a.P;
            double low = 0, high = 1, wanted = (sample - a.P).Dot(chord);
            for (int tries = 0; tries < 14; tries++)
            {
                double t = (low + high) / 2;
                place = On(a.P, pull, b.P, t);
                if ((place - a.P).Dot(chord) < wanted) low = t;
                else high = t;
            }
            if ((place - sample).Length > Tolerance) return false;
        }
        return true;
    }
}
