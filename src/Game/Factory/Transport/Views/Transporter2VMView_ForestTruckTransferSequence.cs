using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
using Brackwen.ViewRegistryFeature;
using Engine;
using KZRA.Core.MVC;

namespace Brackwen.TransportFeature;

/// <summary>Lifts each package between a truck and a storage with the truck's crane. The truck waits until it lies there.</summary>
public sealed class Transporter2VMView_ForestTruckTransferSequence : View<Transporter2VM>
{
    private const float Base_Speed_For_Horizontal_Move = 8, Horizontal_Move_Time_Base = 2, Crane_Y_Move_Offset = 5, DelayBeforeGoToRest = 0.2f;

    /// <summary>The crane moves along with it.</summary>
    [Needed] public Transform truckMoveRoot = null!;

    [Needed] public Transform craneRestTransform = null!;
    [Needed] public Transform craneTransform = null!;

    /// <summary>Reaches from its place to the crane, along its z.</summary>
    public Transform? boom;

    /// <summary>How much quicker it is than others on a truck of that speed.</summary>
    public float craneSpeed = 1;

    private IViewRegistry? _viewRegistry;
    private float _moveTime;
    private Step _step;
    private bool _isPush;
    private Transform? _package;
    private (Vector3 Position, Quaternion Rotation) _from, _to, _goal;
    private float _elapsed, _duration;

    private enum Step { None, Reach, Carry, Wait, Return }

    protected override void OnSetup()
    {
        base.OnSetup();
        _step = Step.None;
        SetCrane(LocalPlace(craneRestTransform.Position, craneRestTransform.Rotation));
    }

    protected override void Follow(Transporter2VM data)
    {
        Listen(data.FinalSpeed, OnSpeedChanged);
        Listen(data.OnTargetTransferChanged, OnTargetTransferChanged);
        OnSpeedChanged();
    }

    protected override void OnUpdate()
    {
        if (_step == Step.None) return;
        _elapsed += FrameTime.Step;
        if (_step != Step.Wait) Move(Math.Clamp(_elapsed / _duration, 0, 1));
        if (_elapsed > _duration) Next();
    }

    private void OnSpeedChanged() =>
        _moveTime = Horizontal_Move_Time_Base / craneSpeed
            * (Data?.FinalSpeed is { NumberValue: > 0 } speed ? Base_Speed_For_Horizontal_Move / (float)speed.NumberValue : 1);

    private void OnTargetTransferChanged(Transporter2VM vm)
    {
        if (vm.TargetTransfer is not ({ } other, { } package)) return;
        _isPush = vm.CurrentState == Transporter2VM.State.Pushing;
        IStorage2ViewTransportHelper? load = FindView(vm.Transporter.Storage), storage = FindView(other);
        (IStorage2ViewTransportHelper? from, IStorage2ViewTransportHelper? to) = _isPush ? (load, storage) : (storage, load);
        if (from?.TryGetPackageTransform(package, out _package) != true || !TryFindPlace(to, package, out _goal))
        {
            // Nobody sees it, so nobody waits for it.
            vm.SetTransferSequenceComplete();
            return;
        }
        Begin(Step.Reach, LocalPlace(_package!.Position, _package.Rotation), _isPush ? 0.2f : 0.4f);
    }

    private IStorage2ViewTransportHelper? FindView(IStorage2 storage)
    {
        _viewRegistry ??= GetInParents<IViewRegistry>(includeInactive: true);
        foreach (IView view in _viewRegistry?.Views ?? [])
            if (view is IStorage2ViewTransportHelper helper && helper.Storage == storage) return helper;
        return null;
    }

    private static bool TryFindPlace(IStorage2ViewTransportHelper? view, IPackage2 package, out (Vector3, Quaternion) place)
    {
        place = default;
        if (view is not { Storage: { } storage, PackagePositioner: { } positioner }) return false;
        List<IPackage2> packages = Lend<List<IPackage2>>.Take();
        List<Positioning> places = Lend<List<Positioning>>.Take();
        packages.AddRange(storage.Packages);
        packages.Add(package);
        positioner.CalculatePositionings(packages, places);
        bool isFound = places.Count == packages.Count;
        if (isFound) place = (places[^1].Position, places[^1].Rotation);
        Lend<List<Positioning>>.Return(places);
        Lend<List<IPackage2>>.Return(packages);
        return isFound;
    }

    private void Next()
    {
        switch (_step)
        {
            case Step.Reach:
                Begin(Step.Carry, LocalPlace(_goal.Position, _goal.Rotation), 0.4f);
                break;
            case Step.Carry:
                (_step, _elapsed, _duration, _package) = (Step.Wait, 0, DelayBeforeGoToRest, null);
                Data?.SetTransferSequenceComplete();
                break;
            case Step.Wait:
                Begin(Step.Return, LocalPlace(craneRestTransform.Position, craneRestTransform.Rotation), _isPush ? 0.4f : 0.2f);
                break;
            default:
                _step = Step.None;
                break;
        }
    }

    private void Begin(Step step, (Vector3, Quaternion) to, float partOfTime) =>
        (_step, _elapsed, _duration, _from, _to) = (step, 0, _moveTime * partOfTime, LocalPlace(craneTransform.Position, craneTransform.Rotation), to);

    private void Move(float part)
    {
        // The truck may still be turning, and the package falling into its place.
        if (_step == Step.Reach && _package.Exists()) _to = LocalPlace(_package.Position, _package.Rotation);
        Vector3 position = Vector3.Lerp(_from.Position, _to.Position, part);
        position.Y += Crane_Y_Move_Offset * MathF.Sin(MathF.PI * part);
        SetCrane((position, Quaternion.Slerp(_from.Rotation, _to.Rotation, part)));
        if (_step == Step.Carry && _package.Exists()) _package.SetPlace(craneTransform.Position, craneTransform.Rotation);
    }

    private void SetCrane((Vector3 Position, Quaternion Rotation) place)
    {
        craneTransform.SetPlace(truckMoveRoot.PointToWorld(place.Position), truckMoveRoot.Rotation * place.Rotation);
        if (!boom.Exists()) return;
        Vector3 reach = craneTransform.PointToWorld(new(0, 2.5f, 0)) - boom.Position;
        boom.Rotation = Quaternion.LookRotation(reach);
        boom.LocalScale = new(1, 1, reach.Length);
    }

    private (Vector3, Quaternion) LocalPlace(Vector3 position, Quaternion rotation) =>
        (truckMoveRoot.PointFromWorld(position), truckMoveRoot.Rotation.Inverse * rotation);
}
