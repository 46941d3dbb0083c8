using Brackwen.PackageFeature;
using Engine;
using Varrow.Idle;

namespace Brackwen.StorageFeature;

/// <summary>Brings wood of several kinds into a storage, and carries the whole storage elsewhere.</summary>
public sealed class StockBench : SceneComponent
{
    [Needed] public World world = null!;
    [Needed] public Storage2Pointer stock = null!;

    /// <summary>What comes at once, and what it is from.</summary>
    public List<Load> loads = [];

    /// <summary>Where the bench can stand. It begins at the first.</summary>
    public List<Transform> places = [];

    private int _place;

    public void Bring() =>
        stock.Storage!.AddPackages([.. loads.Select(load => PackageFactory.Create<Package2>(world.Context, new(load.product.AccessKey, load.tree)))]);

    /// <summary>To the next of its places.</summary>
    public void Move()
    {
        _place = (_place + 1) % places.Count;
        Transform.Position = places[_place].Position;
        world.GameServices.BroadcastService.Broadcast(new Storage2PointerBroadcastData_PositioningChange(stock));
    }

    public sealed class Load
    {
        [Needed] public PackageMapping product = null!;
        [Needed] public BrackwenTreeSystem.TreeKind tree = null!;
    }
}
