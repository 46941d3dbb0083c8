using Engine;
using KZRA.Core;

namespace OstrelExtra.Pathing;

/// <summary>
/// Finds where ways come so close to each other that only one vehicle has room: where they meet, part or cross, and where
/// one leads both ways.
/// </summary>
[RunState]
internal static class Junctions
{
    private static readonly List<OWNodeGroup> Groups = [];
    private static readonly List<Way> Ways = [];
    private static readonly Dictionary<(OWNode, OWNode, float, float), Narrow[]> Known = [];
    private static bool _isKnown;

    /// <summary>The cosine of the angle up to which a way goes straight on.</summary>
    private const float Straight = 0.96f;

    public readonly record struct Narrow(float From, float To);

    private readonly record struct Way(OWNode From, OWNode To, Vector3 Start, Vector3 End)
    {
        /// <summary>Straight on where it turns.</summary>
        public Way Reaching(float overhang)
        {
            Vector3 end = End, along = (End - Start).Normalized;
            foreach (OWNode next in To.Connections)
                if (next.Exists() && Vector3.Dot((next.Transform.Position.Flat() - end).Normalized, along) < Straight)
                    return this with { End = end + along * overhang };
            return this;
        }

        public bool IsContinuedBy(in Way other) => To == other.From && From != other.To;
    }

    public static void Add(OWNodeGroup group)
    {
        Groups.Add(group);
        Forget();
    }

    public static void Remove(OWNodeGroup group)
    {
        Groups.Remove(group);
        Forget();
    }

    /// <summary>Nodes or connections have changed.</summary>
    public static void Forget()
    {
        _isKnown = false;
        Ways.Clear();
        Known.Clear();
    }

    /// <summary>The narrow parts of a segment in order, as distances from its start.</summary>
    /// <param name="room">How far apart the middles of two vehicles must be.</param>
    /// <param name="overhang">How far a vehicle reaches beyond a corner before it turns.</param>
    public static Narrow[] On(OWNode from, OWNode to, float room, float overhang)
    {
        if (Known.TryGetValue((from, to, room, overhang), out Narrow[]? narrow)) return narrow;
        if (!_isKnown) ListWays();
        Way way = WayOf(from, to).Reaching(overhang);
        float length = Vector3.Distance(way.Start, way.End);
        List<Narrow> found = [];
        foreach (Way other in Ways)
        {
            if (other.From == from && other.To == to || way.IsContinuedBy(other) || other.IsContinuedBy(way)) continue;
            Way reaching = other.Reaching(overhang);
            if (Distance((way.Start, way.End), (reaching.Start, reaching.End)) >= room) continue;
            if (Near(way, reaching, room) is var (start, end)) found.Add(new(start * length, end * length));
        }
        found.Sort(static (a, b) => a.From.CompareTo(b.From));
        return Known[(from, to, room, overhang)] = [.. found];
    }

    private static void ListWays()
    {
        _isKnown = true;
        foreach (OWNodeGroup group in Groups)
            foreach (OWNode node in group.Nodes)
                foreach (OWNode next in node.Connections)
                    if (next.Exists()) Ways.Add(WayOf(node, next));
    }

    private static Way WayOf(OWNode from, OWNode to) => new(from, to, from.Transform.Position.Flat(), to.Transform.Position.Flat());

    /// <summary>The part of a way from which another one is within reach, 0 to 1.</summary>
    private static (float From, float To)? Near(in Way way, in Way other, float reach)
    {
        Vector3 start = way.Start, along = way.End - way.Start, otherStart = other.Start, otherEnd = other.End;
        // The distance to something straight falls to one lowest value, and rises again.
        float low = 0, high = 1;
        for (int i = 0; i < 30; i++)
        {
            float a = low + (high - low) / 3, b = high - (high - low) / 3;
            if (DistanceAt(a) < DistanceAt(b)) high = b;
            else low = a;
        }
        float nearest = (low + high) / 2;
        return DistanceAt(nearest) < reach ? (Edge(nearest, 0), Edge(nearest, 1)) : null;

        float DistanceAt(float part)
        {
            Vector3 place = start + along * part;
            return Vector3.Distance(place, Math3DUtils.ClosestPointOnSegment(place, otherStart, otherEnd, out _));
        }

        float Edge(float inside, float outside)
        {
            if (DistanceAt(outside) < reach) return outside;
            for (int i = 0; i < 15; i++)
            {
                float middle = (inside + outside) / 2;
                if (DistanceAt(middle) < reach) inside = middle;
                else outside = middle;
            }
            return inside;
        }
    }

    /// <summary>Between two straight lines on the ground.</summary>
    public static float Distance((Vector3 Start, Vector3 End) a, (Vector3 Start, Vector3 End) b) =>
        MathF.Sqrt(Math3DUtils.SegmentsShortestPath(a.Start, a.End, b.Start, b.End, out _, out _));
}
