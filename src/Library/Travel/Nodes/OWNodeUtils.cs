using Engine;
using KZRA.Core;

namespace OstrelExtra.Pathing;

/// <summary>Works on networks of nodes.</summary>
public static class OWNodeUtils
{
    /// <summary>Prefers many short steps to a few long ones; false if no way leads there.</summary>
    /// <param name="path">Takes the way, both ends included.</param>
    public static bool FindPath(OWNode from, OWNode to, List<OWNode>? path) =>
        PathFindings.AStar(from, to, static node => node.Connections,
            static (a, b) => (a.Transform.Position - b.Transform.Position).LengthSquared, null, path);

    /// <summary>Replaces one direction of a connection by equal steps that are no longer than this.</summary>
    public static void Subdivide(OWNode from, OWNode to, float maxStepDistance)
    {
        Vector3 start = from.Transform.Position, end = to.Transform.Position;
        float steps = MathF.Ceiling(Vector3.Distance(start, end) / maxStepDistance);
        if (maxStepDistance <= 0 || !float.IsFinite(steps) || steps <= 1) return;
        from.Disconnect(to);
        OWNode last = from;
        for (int i = 1; i < steps; i++)
        {
            OWNode added = CreateBeside(from, Vector3.Lerp(start, end, i / steps));
            last.Connect(added);
            last = added;
        }
        last.Connect(to);
    }

    /// <summary>Makes a node there and leads the connection through it.</summary>
    public static OWNode Insert(OWNode from, OWNode to, Vector3 pos)
    {
        OWNode added = CreateBeside(from, pos);
        Insert(from, to, added);
        return added;
    }

    /// <summary>Leads a connection through a node, and the way back too if there is one.</summary>
    public static void Insert(OWNode from, OWNode to, OWNode toInsert)
    {
        Replace(from, to);
        if (to.IsConnected(from)) Replace(to, from);
        from.Group?.RefreshNodes();
        to.Group?.RefreshNodes();

        void Replace(OWNode start, OWNode end)
        {
            start.Disconnect(end);
            start.Connect(toInsert);
            toInsert.Connect(end);
        }
    }

    /// <summary>Where the connections within two groups come closest to each other; nothing if one has none.</summary>
    public static OWNodeGroupConnection FindShortestConnection(OWNodeGroup from, OWNodeGroup to)
    {
        OWNodeGroupConnection best = default;
        float nearest = float.PositiveInfinity;
        foreach ((OWNode From, OWNode To) a in from.IntraSegments)
        {
            foreach ((OWNode From, OWNode To) b in to.IntraSegments)
            {
                float apart = Math3DUtils.SegmentsShortestPath(
                    a.From.Transform.Position, a.To.Transform.Position, b.From.Transform.Position, b.To.Transform.Position,
                    out float partOfA, out float partOfB);
                if (apart >= nearest) continue;
                nearest = apart;
                best = new(new(from, a, partOfA), new(to, b, partOfB));
            }
        }
        return best;
    }

    /// <summary>The place within a group that is nearest to a node; not valid if the group has no connections.</summary>
    public static OWNodePoint FindNearestPoint(OWNode n, OWNodeGroup g)
    {
        g.GetNearestPoint(n.Transform.Position, out _, out (OWNode?, OWNode?) segment, out float factor);
        return new(g, segment, factor);
    }

    private static OWNode CreateBeside(OWNode node, Vector3 position)
    {
        SceneObject thing = new(nameof(OWNode), node.Object.Parent);
        thing.Transform.Position = position;
        return thing.Add<OWNode>();
    }
}
