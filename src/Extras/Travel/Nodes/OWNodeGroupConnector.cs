using Engine;

namespace OstrelExtra.Pathing;

/// <summary>
/// Joins two groups while both are switched on. Where no node is named, it finds the closest places of the groups and
/// puts a node there if need be.
/// </summary>
public sealed class OWNodeGroupConnector : SceneComponent
{
    /// <summary>Whether the connection also leads from the second group to the first.</summary>
    public bool twoWay;

    /// <summary>Counts only where no node is named.</summary>
    public OWNodeGroup? fromGroup, toGroup;
    public OWNode? fromNode, toNode;

    public bool IsConnected { get; private set; }

    /// <summary>Kept while the groups are apart, so that they are joined at the same places again.</summary>
    public OWNodeGroupConnection Connection { get; private set; }

    public OWNodeGroup? FinalFromGroup => fromNode.OrNull()?.Group ?? fromGroup.OrNull();

    public OWNodeGroup? FinalToGroup => toNode.OrNull()?.Group ?? toGroup.OrNull();

    /// <summary>Joins or parts the groups as things stand now.</summary>
    public void UpdateConnection()
    {
        bool isWanted = IsOn && FinalFromGroup is { IsOn: true } && FinalToGroup is { IsOn: true };
        if (isWanted && !IsConnected) Connect();
        else if (!isWanted && IsConnected) Disconnect();
    }

    public void Connect()
    {
        Connection = PrepareConnection(GetCurrentConnection());
        if (!Connection.CanConnect) return;
        Connection.Connect(twoWay);
        IsConnected = true;
    }

    /// <summary>Nodes that were put in place stay.</summary>
    public void Disconnect()
    {
        Connection.Disconnect();
        IsConnected = false;
    }

    /// <summary>Looks for the best places anew.</summary>
    public void ResetConnection()
    {
        Disconnect();
        Connection = default;
        UpdateConnection();
    }

    /// <summary>The last one made, if its nodes still exist, or what would be the best one now.</summary>
    public OWNodeGroupConnection GetCurrentConnection()
    {
        if (Connection.CanConnect) return Connection;
        if (FinalFromGroup is not { } fromWhere || FinalToGroup is not { } toWhere) return default;
        return (fromNode.OrNull(), toNode.OrNull()) switch
        {
            (null, null) => OWNodeUtils.FindShortestConnection(fromWhere, toWhere),
            (null, { } to) => new(OWNodeUtils.FindNearestPoint(to, fromWhere), new(toWhere, to)),
            ({ } from, null) => new(new(fromWhere, from), OWNodeUtils.FindNearestPoint(from, toWhere)),
            ({ } from, { } to) => new(new(fromWhere, from), new(toWhere, to)),
        };
    }

    /// <summary>The connection with a node at each of its ends.</summary>
    public OWNodeGroupConnection PrepareConnection(OWNodeGroupConnection conn) =>
        conn.IsValid ? new(conn.from.TryInsertNode(), conn.to.TryInsertNode()) : conn;

    protected override void OnEnabled()
    {
        Follow(FinalFromGroup);
        Follow(FinalToGroup);
        UpdateConnection();
    }

    protected override void OnDisabled() => UpdateConnection();

    private void Follow(OWNodeGroup? group)
    {
        if (group == null) return;
        group.EnabilityCallback += OnGroupSwitched;
        this.EndWith(() => group.EnabilityCallback -= OnGroupSwitched);
    }

    private void OnGroupSwitched(OWNodeGroup group) => UpdateConnection();
}
