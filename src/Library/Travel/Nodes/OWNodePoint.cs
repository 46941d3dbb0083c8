using Engine;

namespace OstrelExtra.Pathing;

/// <summary>A place in a group: at a node, or between two.</summary>
/// <param name="factor">0 at the start of the segment, 1 at its end.</param>
/// <param name="node">What stands there; between two nodes there is none yet.</param>
public readonly record struct OWNodePoint(OWNodeGroup? group, (OWNode? From, OWNode? To) segment, float factor, OWNode? node)
{
    public OWNodePoint(OWNodeGroup? group, OWNode? node) : this(group, (node, node), 0, node) { }

    public OWNodePoint(OWNodeGroup? group, (OWNode? From, OWNode? To) segment, float factor)
        : this(group, segment, factor, factor <= 0 ? segment.From : factor >= 1 ? segment.To : null) { }

    public bool IsValid => group.Exists() && segment.From.Exists() && segment.To.Exists();

    /// <summary>In the world.</summary>
    public Vector3 Pos => Vector3.Lerp(segment.From!.Transform.Position, segment.To!.Transform.Position, factor);

    /// <summary>The place as a node: between two nodes it is a new one.</summary>
    public OWNodePoint TryInsertNode() =>
        IsValid && !node.Exists() ? this with { node = OWNodeUtils.Insert(segment.From!, segment.To!, Pos) } : this;
}
