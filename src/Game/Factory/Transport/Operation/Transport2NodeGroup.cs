using Brackwen.StorageFeature;
using Engine;
using OstrelExtra.Pathing;

namespace Brackwen.TransportFeature;

/// <summary>Where a fleet finds its storages and its places of rest on the roads.</summary>
public sealed class Transport2NodeGroup : SceneComponent
{
    [Body] public List<Transport2Node> nodes = [];

    public IReadOnlyList<Transport2Node> Nodes => nodes;
}

/// <summary>A stop on the roads, and what lies there: storages, or the place of rest of a transporter.</summary>
public sealed class Transport2Node
{
    [Needed] public OWNode owNode = null!;

    /// <summary>The fleet takes packages from them.</summary>
    public List<Storage2Pointer> pops = [];

    /// <summary>The fleet brings packages to them.</summary>
    public List<Storage2Pointer> pushes = [];

    public Transporter2? transporter;
}
