using Engine;
using KZRA.Core;

namespace OstrelExtra.Pathing;

/// <summary>A waypoint. Its connections lead one way only: a road for both directions needs one at each end.</summary>
public sealed class OWNode : SceneComponent
{
    private readonly List<OWNode> _connections = [];
    private int _joinedAt = -1;
    private OWNodeGroup? _group;

    /// <summary>Connections to nodes of the same group.</summary>
    [field: Authored] public List<OWNode> IntraConnections { get; } = [];

    /// <summary>Connections to nodes of other groups.</summary>
    [field: Authored] public List<OWNode> ExtraConnections { get; } = [];

    /// <summary>All of them, those within the group first.</summary>
    public IReadOnlyList<OWNode> Connections
    {
        get
        {
            if (_joinedAt == Changes) return _connections;
            _joinedAt = Changes;
            _connections.Clear();
            _connections.AddRange(IntraConnections);
            _connections.AddRange(ExtraConnections);
            return _connections;
        }
    }

    /// <summary>Counts up with every change of the connections. Who travels here looks at it and plans anew.</summary>
    public int Changes { get; private set; }

    /// <summary>The nearest one above.</summary>
    public OWNodeGroup? Group => this.AutoGetParentAndCache(ref _group, includeInactive: true);

    public bool IsConnected(OWNode node) => IntraConnections.Contains(node) || ExtraConnections.Contains(node);

    public void Connect(OWNode node)
    {
        if (IsConnected(node)) return;
        (node.Group == Group ? IntraConnections : ExtraConnections).Add(node);
        InvokeOnChanged();
    }

    public void Disconnect(OWNode node)
    {
        if (IntraConnections.Remove(node) | ExtraConnections.Remove(node)) InvokeOnChanged();
    }

    /// <summary>To be called after a change of the lists themselves.</summary>
    public void InvokeOnChanged()
    {
        Changes++;
        Junctions.Forget();
    }
}

/// <summary>Stands on a node that may lead nowhere: who is stuck there may plan from another one.</summary>
public sealed class OWNodeReplacement : SceneComponent
{
    public OWNode? node;
}
