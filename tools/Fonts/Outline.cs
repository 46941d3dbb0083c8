namespace Sawmill.Fonts;

/// <summary>
/// Walks along the edge of the ink on a fine grid. This gives closed outlines without overlaps, drawn clockwise, holes the
/// other way.
/// </summary>
internal sealed class Outline
{
    /// <summary>Between two lines of the grid.</summary>
    public const double Step = 3;

    // The grid is searched in squares of so many cells, since most hold no edge.
    private const int Block = 16;

    /// <summary>A place where the edge crosses a line of the grid: the cell, and whether the line is level.</summary>
    private readonly record struct Crossing(int X, int Y, bool IsLevel);

    private static readonly (int X, int Y)[] Corners = [(0, 0), (1, 0), (1, 1), (0, 1)];

    private readonly Dictionary<Crossing, Crossing> _next = [];
    private readonly Dictionary<Crossing, V> _places = [];

    public static List<List<Dot>> Of(List<(int Stroke, List<Spot> Spots)> lines)
    {
        if (lines.Count == 0) return [];
        Ink ink = new(lines);
        Outline outline = new();
        outline.Search(ink);
        return [.. outline.Loops(ink).Select(CurveFit.Fit).Where(l => l.Count > 2)];
    }

    /// <summary>The grid lies a little off the round numbers on which many edges lie.</summary>
    private static V At(double x, double y) => new((x + 0.317) * Step, (y + 0.291) * Step);

    private void Search(Ink ink)
    {
        static int BlockOf(double v, int grow) => (int)Math.Floor((v + grow * 2 * Step) / (Step * Block));
        (V low, V high) = ink.Bounds;
        const double reach = Step * Block * 0.75;
        for (int y = BlockOf(low.Y, -1); y <= BlockOf(high.Y, 1); y++)
        {
            for (int x = BlockOf(low.X, -1); x <= BlockOf(high.X, 1); x++)
            {
                V middle = At((x + 0.5) * Block, (y + 0.5) * Block);
                double distance = ink.DistanceTo(middle);
                if (Math.Abs(distance) <= reach) SearchBlock(ink.Near(middle, distance + 2 * reach), x * Block, y * Block);
            }
        }
    }

    private void SearchBlock(Ink ink, int left, int low)
    {
        double[,] distances = new double[Block + 1, Block + 1];
        for (int y = 0; y <= Block; y++)
            for (int x = 0; x <= Block; x++) distances[x, y] = ink.DistanceTo(At(left + x, low + y));
        for (int y = 0; y < Block; y++)
            for (int x = 0; x < Block; x++) SearchCell(ink, distances, x, y, left, low);
    }

    /// <summary>Notes where the edge comes into a cell and where it goes out.</summary>
    private void SearchCell(Ink ink, double[,] distances, int x, int y, int left, int low)
    {
        List<Crossing> enter = [], leave = [];
        bool leavesFirst = false;
        for (int i = 0; i < 4; i++)
        {
            (int X, int Y) a = Corners[i], b = Corners[(i + 1) % 4];
            double from = distances[x + a.X, y + a.Y], to = distances[x + b.X, y + b.Y];
            if (from < 0 == to < 0) continue;
            Crossing crossing = new(left + x + Math.Min(a.X, b.X), low + y + Math.Min(a.Y, b.Y), a.Y == b.Y);
            if (enter.Count + leave.Count == 0) leavesFirst = from < 0;
            (from < 0 ? leave : enter).Add(crossing);
            if (!_places.ContainsKey(crossing)) _places[crossing] = PlaceOf(ink, crossing);
        }
        if (leavesFirst)
        {
            leave.Add(leave[0]);
            leave.RemoveAt(0);
        }
        // Two edges in one cell: the ink between them is joined or parted.
        bool isJoined = enter.Count == 2 && ink.DistanceTo(At(left + x + 0.5, low + y + 0.5)) < 0;
        for (int i = 0; i < enter.Count; i++) _next[enter[i]] = leave[isJoined ? 1 - i : i];
    }

    private static V PlaceOf(Ink ink, Crossing crossing)
    {
        V inside = At(crossing.X, crossing.Y), outside = inside + (crossing.IsLevel ? new V(Step, 0) : new V(0, Step));
        if (ink.DistanceTo(inside) > 0) (inside, outside) = (outside, inside);
        for (int i = 0; i < 16; i++)
        {
            V middle = (inside + outside) * 0.5;
            if (ink.DistanceTo(middle) < 0) inside = middle;
            else outside = middle;
        }
        return (inside + outside) * 0.5;
    }

    private List<List<Node>> Loops(Ink ink)
    {
        List<List<Node>> loops = [];
        while (_next.Count > 0)
        {
            List<Node> loop = [];
            for (Crossing at = _next.Keys.First(); _next.Remove(at, out Crossing next); at = next)
            {
                V place = _places[at];
                if (loop.Count > 0 && (place - loop[^1].P).Length <= 0.25 * Step) continue;
                double direction = ink.EdgeDirection(place);
                loop.Add(new(place, direction, direction, false));
            }
            if (loop.Count > 6) loops.Add(loop);
        }
        return loops;
    }
}
