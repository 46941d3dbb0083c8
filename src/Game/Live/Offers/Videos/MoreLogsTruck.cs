using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
using Brackwen.TransportFeature;
using BrackwenTreeSystem;
using Engine;
using KZRA.Core.MVC;
using OstrelExtra;
using OstrelExtra.Pathing;

namespace Brackwen.RVOfferFeature;

/// <summary>Brings the logs that the player has been promised, load by load. It drives among the other trucks and stops where they unload.</summary>
public sealed class RVOffer_MoreLogView_SimulatorOperator : View<RVOffer_MoreLog>
{
    [Needed] public RVOffer_MoreLogView_LogTruck viewLogTruck = null!;

    /// <summary>Where it appears, and where it is gone again: out of sight, on the roads of the ground.</summary>
    public OWNode? entrance, exit;

    private readonly NodeMover.MoveParams _way = new();
    private bool _isTruckActive, _isAtDest;

    public RVOffer_MoreLogView_LogTruck ViewLogTruck => viewLogTruck;

    protected override void OnSetup()
    {
        base.OnSetup();
        _isTruckActive = _isAtDest = false;
        viewLogTruck.SetTruckModelRootStatus(false);
        // What it carried when the game was closed is still to be brought.
        Data?.TruckStorage.ClearAndDestroyPackages();
    }

    protected override void OnTeardown()
    {
        viewLogTruck.Mover.Stop();
        Data?.TruckStorage.ClearAndDestroyPackages();
        base.OnTeardown();
    }

    /// <summary>Room for logs comes and goes with every log that a machine takes.</summary>
    protected override void OnUpdate()
    {
        if (_isAtDest) TryPushLog();
        else if (!_isTruckActive && Data is { PendingLogAmount.Value: >= 1 } offer && FindStop(offer) is { } stop) TryProvide(offer, stop);
    }

    /// <summary>Null while there is no road to it.</summary>
    private OWNode? FindStop(RVOffer_MoreLog offer) => GetInParents<Transport2NodeGroup>()?.Nodes
        .FirstOrDefault(node => node.pushes.Exists(pointer => pointer.Storage == offer.DestStorages[0]))?.OWNode;

    private void TryProvide(RVOffer_MoreLog offer, OWNode stop)
    {
        double room = offer.TruckStorage.MaxVolume / offer.World.PackageMappingResources.LogMapping.GetBaseVolumeCost();
        int logCount = (int)Math.Min(offer.PendingLogAmount.Value, room);
        if (logCount < 1) return;
        TreeKind tree = offer.World.Compositions.TreeSystem.DefaultTree!;
        offer.TruckStorage.ReplacePackages([.. Enumerable.Range(0, logCount).Select(_ => tree.CreatePackageData())]);
        _isTruckActive = true;
        viewLogTruck.PlaceAt(entrance!);
        viewLogTruck.SetTruckModelRootStatus(true);
        Drive(entrance!, stop, () => _isAtDest = true);
    }

    /// <summary>Hands the logs out in turn. Those that find no room stay on the truck, and the truck stays with them.</summary>
    private void TryPushLog()
    {
        (IStorage2 truck, IReadOnlyList<IStorage2> places) = (Data!.TruckStorage, Data.DestStorages);
        if (truck.Packages.Count > 0)
        {
            IPackage2 first = truck.Packages[0];
            if (!places.All(place => place.TransactionSolver.CanPush(place, first))) return;
            int next = 0;
            for (int i = truck.Packages.Count - 1; i >= 0 && !places[next].IsFull(); i--)
            {
                IPackage2 log = truck.Packages[i];
                truck.RemovePackage(log);
                places[next].AddPackage(log);
                Data.PendingLogAmount.SetCurrentValue(Math.Round(Data.PendingLogAmount.Value - 1));
                next = (next + 1) % places.Count;
            }
            if (truck.Packages.Count > 0) return;
        }
        _isAtDest = false;
        Drive(viewLogTruck.Mover.LastAt!, exit!, () =>
        {
            viewLogTruck.SetTruckModelRootStatus(false);
            _isTruckActive = false;
        });
    }

    private void Drive(OWNode from, OWNode to, Action arrived)
    {
        _way.onComplete = arrived;
        viewLogTruck.Mover.MoveNodes(from, to, _way);
    }
}

public sealed class RVOffer_MoreLogView_LogTruck : SceneComponent
{
    [Needed] public NodeMover mover = null!;
    [Needed] public VehicleTurning turning = null!;
    [Needed] public SceneObject truckModelRoot = null!;

    public NodeMover Mover => mover;

    public void SetTruckModelRootStatus(bool isShown) => truckModelRoot.Active = mover.Enabled = isShown;

    public void PlaceAt(OWNode node)
    {
        mover.SnapToNode(node);
        mover.Transform.Rotation = Quaternion.LookRotation(node.Connections[0].Transform.Position - node.Transform.Position);
        turning.ResetWheel();
    }
}
