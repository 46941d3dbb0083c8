using Engine;

namespace OstrelExtra;

/// <summary>
/// Turns a vehicle that others only move from place to place as if it steered: its back wheels trail behind, and it faces away
/// from them.
/// </summary>
public sealed class VehicleTurning : SceneComponent
{
    /// <summary>What is turned, if not the object itself.</summary>
    public Transform? customTurnRoot;

    /// <summary>The point between the back wheels. It leaves the vehicle, so that it does not turn with it.</summary>
    public Transform? backWheel;

    /// <summary>Where the back wheels go then; beside the vehicle, if nothing is said.</summary>
    public Transform? customWheelParent;

    /// <summary>How soon the back wheels come straight behind the vehicle; 0 leaves them to trail.</summary>
    public float mixWithCurrent = 3;

    public Transform TurnRoot => customTurnRoot.OrNull() ?? Transform;

    public Transform? BackWheel => backWheel.OrNull();

    public Transform? BackWheelParent => customWheelParent.OrNull() ?? Transform.Parent;

    /// <summary>The back wheels were the vehicle's own, and go with it.</summary>
    public bool ShouldDestroyBackWheel { get; private set; }

    /// <summary>From the vehicle to its back wheels, measured once.</summary>
    public float Distance { get; private set; }

    /// <summary>Puts the back wheels straight behind the vehicle: to be called when it was placed somewhere else.</summary>
    public void ResetWheel() => BackWheel?.Position = TurnRoot.Position - TurnRoot.Forward * Distance;

    protected override void OnEnabled()
    {
        if (BackWheel is not { } wheel)
        {
            Enabled = false;
            return;
        }
        if (Distance == 0) Distance = Vector3.Distance(Transform.Position, wheel.Position);
        if (!wheel.IsBelow(Transform)) return;
        wheel.SetParent(BackWheelParent);
        ShouldDestroyBackWheel = true;
    }

    protected override void OnLateUpdate()
    {
        if (BackWheel is { } wheel) Trail(TurnRoot, wheel, Distance, mixWithCurrent * FrameTime.Step);
    }

    protected override void OnDestroyed()
    {
        if (ShouldDestroyBackWheel) BackWheel?.Object.DestroyNow();
    }

    /// <param name="pull">How far the wheel comes to straight behind the root, 0 to 1.</param>
    internal static void Trail(Transform root, Transform wheel, float distance, float pull)
    {
        Vector3 front = root.Position, back = front + (wheel.Position - front).Normalized * distance;
        back = Vector3.Lerp(back, front - root.Forward * distance, pull);
        Quaternion along = Quaternion.LookRotation(front - back);
        wheel.SetPlace(back, along);
        root.Rotation = along;
    }
}
