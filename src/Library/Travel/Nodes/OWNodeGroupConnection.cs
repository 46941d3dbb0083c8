using Engine;

namespace OstrelExtra.Pathing;

/// <summary>A way from a place in one group to a place in another.</summary>
public readonly record struct OWNodeGroupConnection(OWNodePoint from, OWNodePoint to)
{
    public bool IsValid => from.IsValid && to.IsValid;

    /// <summary>Has a node at both ends.</summary>
    public bool CanConnect => IsValid && from.node.Exists() && to.node.Exists();

    public void Connect(bool twoWay)
    {
        if (!CanConnect) return;
        from.node!.Connect(to.node!);
        if (twoWay) to.node!.Connect(from.node!);
    }

    /// <summary>Takes the connection away in both directions.</summary>
    public void Disconnect()
    {
        if (!CanConnect) return;
        from.node!.Disconnect(to.node!);
        to.node!.Disconnect(from.node!);
    }
}
