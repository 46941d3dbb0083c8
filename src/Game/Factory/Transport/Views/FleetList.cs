using Engine;
using KZRA.Core.MVC;
using KZRA.Supports.Redirecting;
using OstrelExtra.Composition;
using Varrow.Idle;

namespace Brackwen.TransportFeature;

/// <summary>Fleets that stand in the list as one.</summary>
public sealed class Transport2GroupSetVM(IReadOnlyList<ITransport2Group> transportGroups)
{
    public IReadOnlyList<ITransport2Group> TransportGroups => transportGroups;

    public StringCSO? Description => transportGroups[0].VisualConfig?.Description;

    public bool Contains(object fleet) => fleet is ITransport2Group group && transportGroups.Contains(group);
}

/// <summary>Finds a fleet in the entry of its set.</summary>
public sealed class RedirectSupport_ObjectVerifier_Transport2GroupSetToGroup : SceneComponent, IRedirectSupport_ObjectVerifier
{
    public bool Verify(object data, object objectToVerify) => objectToVerify is Transport2GroupSetVM set && set.Contains(data);
}

/// <summary>All fleets of a world: first those of the forest. Those of one type stand together, at the end.</summary>
public sealed class Transport2GroupListData
{
    public Transport2GroupListData(World world)
    {
        ITransport2Group[] fleets = [.. world.GetForestTransportGroup(), .. world.GetAllFactoryTransportGroups()];
        Transport2GroupSetVMs =
        [
            .. fleets.Where(static fleet => fleet.GroupType == Transport2GroupType.None).Select(static fleet => new Transport2GroupSetVM([fleet])),
            .. fleets.Where(static fleet => fleet.GroupType != Transport2GroupType.None).GroupBy(static fleet => fleet.GroupType)
                .Select(static type => new Transport2GroupSetVM([.. type])),
        ];
    }

    public IReadOnlyList<Transport2GroupSetVM> Transport2GroupSetVMs { get; }
}

/// <summary>The list of fleets, made anew whenever it is opened.</summary>
public sealed class Transport2GroupListView : View<Transport2GroupListData>
{
    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (World.Shown is { } world) Setup(new(world));
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        TearDown();
    }
}

/// <summary>Shows one set of fleets.</summary>
public sealed class Transport2GroupSetVMView : View<Transport2GroupSetVM>
{
    public IReadOnlyList<ITransport2Group>? TransportGroups => Data?.TransportGroups;

    public StringCSO? Description => Data?.Description;
}
