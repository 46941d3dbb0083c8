using Brackwen.PackageFeature;
using Engine;
using Varrow;
using Varrow.Idle;

namespace Brackwen.StorageFeature;

/// <summary>Brings wood of several kinds to whatever a bridge leads to, and builds a better place for it.</summary>
public sealed class PileBench : ADataProvider
{
    [Needed] public World world = null!;
    [Needed] public BridgeStorage bridge = null!;

    /// <summary>Not there at first.</summary>
    [Needed] public AStackStorage betterPlace = null!;

    public List<PackageMapping> products = [];

    public int Count => (int)bridge.NetCount;

    public void Bring()
    {
        IPackage2[] wood = [.. products.Select(product => PackageFactory.Create<Package2>(world.Context, new(product.AccessKey, null)))];
        InstantMultiTransporter.CreateAndTransport(wood, [bridge.Target!], destroyOnDone: true)
            .Transform.SetPlace(Transform.Position, Transform.Rotation);
    }

    public void Build()
    {
        betterPlace.Object.Active = true;
        bridge.Target = betterPlace;
    }

    protected override void OnEnabled()
    {
        this.Listen(bridge.OnChanged, TriggerChangedAll);
        TriggerChangedAll();
    }
}
