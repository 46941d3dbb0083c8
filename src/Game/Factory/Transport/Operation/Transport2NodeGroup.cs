using Brackwen.StorageFeature;
using Engine;
using OstrelExtra.Pathing;

namespace Brackwen.TransportFeature;

/// <summary>Stands on top of a ground: all stops below it. Each fleet takes those of its storages and vehicles.</summary>
public sealed class Transport2NodeGroup : SceneComponent
{
    public IReadOnlyList<Transport2Node> Nodes => Object.GetAllInChildren<Transport2Node>(includeInactive: true);
}

/// <summary>Makes a node of the roads a stop: for storages, or as the place where a vehicle rests.</summary>
public sealed class Transport2Node : SceneComponent
{
    /// <summary>Vehicles take packages from them.</summary>
    public List<Storage2Pointer> pops = [];

    /// <summary>Vehicles bring packages to them.</summary>
    public List<Storage2Pointer> pushes = [];

    public Transporter2? transporter;

    public OWNode OWNode => Get<OWNode>()!;
}
