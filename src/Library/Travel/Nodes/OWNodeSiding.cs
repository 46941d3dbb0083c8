using Engine;

namespace OstrelExtra.Pathing;

/// <summary>A way beside a road, such as one to a stop. It finds the road by itself, so that no road has to know of it.</summary>
public sealed class OWNodeSiding : SceneComponent
{
    /// <summary>The nodes at the two ends of the way.</summary>
    [Needed] public OWNode first = null!, last = null!;

    /// <summary>Near these places, as this object sees them, it leaves the road and comes back to it.</summary>
    public Vector3 from, to;

    /// <summary>How far a road can be from there, and how close a node of it must be to serve.</summary>
    private const float Reach = 8, Close = 0.05f;

    /// <summary>Leads the nearest road past it.</summary>
    /// <param name="roads">The roads that the siding can belong to.</param>
    public void Join(IReadOnlyList<OWNodeGroup> roads)
    {
        if (FindNode(from, roads) is { } before) before.Connect(first);
        if (FindNode(to, roads) is { } behind) last.Connect(behind);
    }

    private OWNode? FindNode(Vector3 place, IReadOnlyList<OWNodeGroup> roads)
    {
        Vector3 near = Transform.PointToWorld(place);
        (OWNodePoint point, float apart) = (default, Reach * Reach);
        foreach (OWNodeGroup road in roads)
        {
            if (!road.GetNearestPoint(near, out Vector3 nearest, out (OWNode? From, OWNode? To) segment, out float factor)) continue;
            if ((nearest - near).LengthSquared >= apart) continue;
            apart = (nearest - near).LengthSquared;
            OWNode? there = new[] { segment.From, segment.To }.FirstOrDefault(node => (node!.Transform.Position - nearest).Length < Close);
            point = there == null ? new(road, segment, factor) : new(road, there);
        }
        if (!point.IsValid) Log.Error($"No road leads past {Object}, which needs one near {near}", this);
        return point.TryInsertNode().node;
    }
}
