using Engine;

namespace OstrelExtra;

/// <summary>Turns a vehicle as <see cref="VehicleTurning"/> does, or to where another object looks.</summary>
public sealed class SpecialVehicleTurning : SceneComponent
{
    public Transform? turnRoot;

    /// <summary>The point between the back wheels.</summary>
    public Transform? backWheel;

    /// <summary>Where the back wheels are while the component is switched on.</summary>
    public Transform? activeBackWheelParent;

    /// <summary>Degrees a second, when it follows another object.</summary>
    public float turnMatchingAngularSpeed;

    private Transform? _turnMatchingTarget, _backWheelOriginalParent;
    private Vector3 _backWheelOriginalLocalPosition;
    private float _distance;

    /// <summary>Sets what the back wheels turn to. Without a target they trail again.</summary>
    public void SetTurnMatchingTarget(Transform? tr) => _turnMatchingTarget = tr;

    protected override void OnEnabled()
    {
        if (!turnRoot.Exists() || !backWheel.Exists()) return;
        (_backWheelOriginalParent, _backWheelOriginalLocalPosition) = (backWheel.Parent, backWheel.LocalPosition);
        backWheel.SetParent(activeBackWheelParent.OrNull());
        _distance = Vector3.Distance(turnRoot.Position, backWheel.Position);
    }

    protected override void OnDisabled()
    {
        if (!backWheel.Exists()) return;
        backWheel.SetParent(_backWheelOriginalParent.OrNull());
        backWheel.LocalPosition = _backWheelOriginalLocalPosition;
    }

    protected override void OnLateUpdate()
    {
        if (!turnRoot.Exists() || !backWheel.Exists()) return;
        if (!_turnMatchingTarget.Exists())
        {
            VehicleTurning.Trail(turnRoot, backWheel, _distance, pull: 0);
            return;
        }
        Vector3 back = turnRoot.Position - turnRoot.Forward * _distance;
        turnRoot.Rotation = Quaternion.RotateTowards(turnRoot.Rotation, _turnMatchingTarget.Rotation,
            turnMatchingAngularSpeed * FrameTime.Step);
        backWheel.SetPlace(back, turnRoot.Rotation);
    }
}
