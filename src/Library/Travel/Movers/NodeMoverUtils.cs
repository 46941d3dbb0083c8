using Engine;

namespace OstrelExtra.Pathing;

/// <summary>What movers know of each other: who is where, and which segments are closed.</summary>
public static class NodeMoverUtils
{
    [RunState] private static readonly Dictionary<(OWNode?, OWNode?), List<NodeMover>> Riders = [];
    [RunState] private static readonly Dictionary<(OWNode?, OWNode?), NodeMover> Occupancy = [];
    private static readonly PathFindings.AStarCached<OWNode> Search = new();
    [RunState] private static readonly List<OWNode> Open = [];

    /// <summary>The shortest way around closed segments; false if there is none.</summary>
    /// <param name="path">Takes the way, both ends included.</param>
    public static bool FindPath(OWNode from, OWNode to, List<OWNode>? path) =>
        Search.AStar_NonAlloc(from, to, static node => GetOpenNeighbors(node), static (a, b) => GetDistance(a, b), null, path);

    public static float GetDistance(OWNode n1, OWNode n2) => Vector3.Distance(n1.Transform.Position, n2.Transform.Position);

    /// <summary>The one nearest to a position from which a way leads to the target.</summary>
    public static OWNode? FindNearestPathableNode(Vector3 position, OWNode target, IEnumerable<OWNode>? nodes) =>
        nodes?.Where(node => FindPath(node, target, null)).MinBy(node => (node.Transform.Position - position).LengthSquared);

    /// <summary>Ranks goals: the squared lengths of all steps on the way there, added up. −1 if no way leads there.</summary>
    public static float FindPathLength(OWNode from, OWNode to)
    {
        List<OWNode> path = PathFindings.GetCachedList<OWNode>();
        if (!FindPath(from, to, path)) return -1;
        float sum = 0;
        for (int i = 1; i < path.Count; i++) sum += (path[i].Transform.Position - path[i - 1].Transform.Position).LengthSquared;
        return sum;
    }

    // Who is where

    public static void RideOn(NodeMover mover, (OWNode? From, OWNode? To) seg)
    {
        if (!Riders.TryGetValue(seg, out List<NodeMover>? riders)) Riders[seg] = riders = Lend<List<NodeMover>>.Take();
        if (!riders.Contains(mover)) riders.Add(mover);
    }

    public static void RideOff(NodeMover mover, (OWNode? From, OWNode? To) seg)
    {
        if (!Riders.TryGetValue(seg, out List<NodeMover>? riders) || !riders.Remove(mover) || riders.Count > 0) return;
        Riders.Remove(seg);
        Lend<List<NodeMover>>.Return(riders);
    }

    /// <summary>Null if there are none.</summary>
    public static List<NodeMover>? GetRiders((OWNode? From, OWNode? To) seg) => Riders.GetValueOrDefault(seg);

    // Closed segments

    /// <summary>Closes a segment to all plans; false if it is closed already.</summary>
    public static bool Occupy(NodeMover mover, (OWNode? From, OWNode? To) seg) => Occupancy.TryAdd(seg, mover);

    /// <summary>False if someone else closed it, or nobody.</summary>
    public static bool Release(NodeMover mover, (OWNode? From, OWNode? To) seg) => IsOccupied(seg, mover) && Occupancy.Remove(seg);

    public static void ReleaseAll(NodeMover mover)
    {
        foreach (((OWNode?, OWNode?) segment, NodeMover by) in Occupancy)
            if (by == mover) Occupancy.Remove(segment);
    }

    public static bool IsOccupied((OWNode? From, OWNode? To) seg) => Occupancy.ContainsKey(seg);

    public static bool IsOccupied((OWNode? From, OWNode? To) seg, NodeMover mover) => Occupancy.GetValueOrDefault(seg) == mover;

    /// <summary>Where closed segments lead from a node.</summary>
    public static IEnumerable<OWNode> GetOccupiedConnections(OWNode from) => from.Connections.Where(to => IsOccupied((from, to)));

    /// <summary>Returns the same list every time: a search reads it before it asks for the next one.</summary>
    private static List<OWNode> GetOpenNeighbors(OWNode from)
    {
        Open.Clear();
        IReadOnlyList<OWNode> connections = from.Connections;
        for (int i = 0; i < connections.Count; i++)
            if (connections[i].Exists() && !IsOccupied((from, connections[i]))) Open.Add(connections[i]);
        return Open;
    }
}
