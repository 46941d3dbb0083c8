using Engine;
using KZRA.Core;

namespace OstrelExtra.Pathing;

/// <summary>All nodes below its object, as one network.</summary>
public sealed class OWNodeGroup : SceneComponent
{
    private OWNode[]? _nodes;

    /// <summary>Switched on or off.</summary>
    public event Action<OWNodeGroup>? EnabilityCallback;

    /// <summary>Inactive ones too. To be refreshed when nodes come or go.</summary>
    public OWNode[] Nodes => this.AutoGetAndCache(ref _nodes, includeInactive: true);

    public IEnumerable<(OWNode From, OWNode To)> IntraSegments => Nodes.SelectMany(SegmentsWithin);

    public IEnumerable<(OWNode From, OWNode To)> ExtraSegments =>
        Nodes.SelectMany(static node => node.ExtraConnections, static (node, to) => (node, to));

    public IEnumerable<(OWNode From, OWNode To)> Segments => IntraSegments.Concat(ExtraSegments);

    public void RefreshNodes()
    {
        _nodes = null;
        Junctions.Forget();
    }

    public OWNode? GetNearestNode(Vector3 from) => Nodes.MinBy(node => (node.Transform.Position - from).LengthSquared);

    /// <summary>The nearest point on all connections within the group; false if there are none.</summary>
    /// <param name="factor">0 at the start of the segment, 1 at its end.</param>
    public bool GetNearestPoint(Vector3 from, out Vector3 nearest, out (OWNode? From, OWNode? To) segment, out float factor) =>
        Math3DUtils.GetNearestPositionOnSegments(
            from, Nodes, SegmentsWithin, static node => node.Transform.Position, out nearest, out segment, out factor);

    /// <summary>The node here and the one there that are closest to each other.</summary>
    public (OWNode? From, OWNode? To) GetShortestSegment(OWNodeGroup g2)
    {
        (OWNode?, OWNode?) best = default;
        float nearest = float.PositiveInfinity;
        foreach (OWNode node in Nodes)
        {
            if (g2.GetNearestNode(node.Transform.Position) is not { } other) break;
            float apart = (other.Transform.Position - node.Transform.Position).LengthSquared;
            if (apart < nearest) (nearest, best) = (apart, (node, other));
        }
        return best;
    }

    /// <summary>Nodes that lead nowhere and that nobody in the group leads to.</summary>
    public IEnumerable<OWNode> GetInternalFreeNodes() =>
        Nodes.Where(node => node.Connections.Count == 0 && !Nodes.Any(other => other.IsConnected(node)));

    /// <summary>Divides every connection into steps that are no longer than this.</summary>
    public void Subdivide(float distance)
    {
        foreach ((OWNode from, OWNode to) in Nodes.SelectMany(static node => node.Connections, static (node, to) => (node, to)).ToArray())
            OWNodeUtils.Subdivide(from, to, distance);
        RefreshNodes();
    }

    protected override void OnEnabled()
    {
        Junctions.Add(this);
        EnabilityCallback?.Invoke(this);
    }

    protected override void OnDisabled()
    {
        Junctions.Remove(this);
        EnabilityCallback?.Invoke(this);
    }

    private static IEnumerable<(OWNode From, OWNode To)> SegmentsWithin(OWNode node) => node.IntraConnections.Select(to => (node, to));
}
