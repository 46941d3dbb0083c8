using Engine;
using Quenlatch.Core;

namespace Quenlatch.Components;

/// <summary>
/// Walks and turns its object on level ground, at a speed of its own, such as a worker between two places. A new move takes the place
/// of the one under way, which then never reports; so does a new turn.
/// </summary>
public sealed class BySpeedMovement : SceneComponent
{
    /// <summary>Units a second.</summary>
    public float movingSpeed = 5;

    /// <summary>Degrees a second.</summary>
    public float rotationSpeed = 45;

    private Routine? _move, _turn;

    public float MovingSpeed { get => movingSpeed; set => movingSpeed = value; }
    public float AngularSpeed { get => rotationSpeed; set => rotationSpeed = value; }

    public void StopAll()
    {
        _move?.Stop();
        _turn?.Stop();
    }

    /// <summary>Straight there, also uphill.</summary>
    public void MoveToPoint(Vector3 target, float duration, Action? completion = null)
    {
        Vector3 start = Transform.Position;
        Run(ref _move, duration, t => Transform.Position = Vector3.Lerp(start, target, t), completion);
    }

    public void RotateToLookAt(Vector3 target, float duration, Action? completion = null)
    {
        Vector3 way = target - Transform.Position;
        Rotate(way == Vector3.Zero ? Transform.EulerAngles : Quaternion.LookRotation(way, Transform.Up).EulerAngles, duration, completion);
    }

    /// <summary>Each angle goes its short way.</summary>
    public void Rotate(Vector3 eulerAngles, float duration, Action? completion = null)
    {
        Vector3 start = Transform.EulerAngles;
        ClampEulerAngles(ref start, eulerAngles);
        Run(ref _turn, duration, t => Transform.EulerAngles = Vector3.Lerp(start, eulerAngles, t), completion);
    }

    /// <param name="speed">0 for the usual one.</param>
    public void MoveToTarget(Vector3 position, Action? completion = null, bool faceDirection = false, float speed = 0) =>
        MoveToTargetByTime(position, completion, faceDirection, TimeTo(Level(position), speed));

    public void MoveToTargetByTime(Vector3 position, Action? completion, bool faceDirection, float duration)
    {
        position = Level(position);
        if (faceDirection) RotateToLookAt(position, TimeToFace(position - Transform.Position));
        MoveToPoint(position, duration, completion);
    }

    /// <summary>Looks where it goes, and turns to the wanted angles there.</summary>
    public void MoveToTargetThenRotate(Vector3 position, Vector3 rotation, Action? onMovedToTarget = null) =>
        MoveToTarget(position, () => Rotate(rotation, TimeToTurn(rotation), onMovedToTarget), faceDirection: true);

    /// <summary>Turns on the way.</summary>
    /// <param name="delayRotation">Begins to turn after a quarter of the way, and ends with it at the latest.</param>
    /// <param name="useMovingTime">Turns as long as it moves, however far that is.</param>
    public void RotateAndMoveToTarget(
        Vector3 position, Vector3 rotation, Action? onMovedToTarget = null, bool delayRotation = false, bool useMovingTime = false)
    {
        position = Level(position);
        float movingTime = TimeTo(position), rotatingTime = useMovingTime ? movingTime : TimeToTurn(rotation);
        if (delayRotation)
        {
            _turn?.Stop();
            _turn = this.DelayAction(movingTime * 0.25f, () => Rotate(rotation, MathF.Min(rotatingTime, movingTime * 0.75f)));
        }
        else Rotate(rotation, rotatingTime);
        MoveToPoint(position, movingTime, onMovedToTarget);
    }

    /// <summary>First along its own right axis, then ahead; turns to the wanted angles there.</summary>
    public void MoveSnapToRelativeAxisOrMoveTo(Vector3 position, Vector3 eulerAngles, Action? action = null)
    {
        position = Level(position);
        Vector3 way = position - Transform.Position;
        Vector3 corner = Transform.Position + Vector3.Project(way, Transform.Right);
        float timeAhead = Vector3.Project(way, Transform.Forward).Length / movingSpeed, quarterTurn = 90 / rotationSpeed;
        RotateToLookAt(corner, quarterTurn);
        MoveToPoint(corner, TimeTo(corner), () =>
        {
            RotateToLookAt(position, quarterTurn);
            MoveToPoint(position, timeAhead, () => Rotate(eulerAngles, TimeToTurn(eulerAngles), action));
        });
    }

    /// <summary>Changes angles by whole turns, so that each is at most half a turn from its target.</summary>
    public static void ClampEulerAngles(ref Vector3 current, Vector3 target)
    {
        for (int axis = 0; axis < 3; axis++)
        {
            float angle = current[axis];
            ClampAngle(ref angle, target[axis]);
            current[axis] = angle;
        }
    }

    /// <inheritdoc cref="ClampEulerAngles"/>
    public static void ClampAngle(ref float current, float target) => current = target - MathF.IEEERemainder(target - current, 360);

    private Vector3 Level(Vector3 position) => new(position.X, Transform.Position.Y, position.Z);

    private float TimeTo(Vector3 position, float speed = 0) => Vector3.Distance(position, Transform.Position) / (speed == 0 ? movingSpeed : speed);

    private float TimeToTurn(Vector3 eulerAngles) => TimeToFace(Quaternion.Euler(eulerAngles) * Vector3.Forward);

    private float TimeToFace(Vector3 direction) => Vector3.Angle(direction, Transform.Forward) / rotationSpeed;

    private void Run(ref Routine? running, float duration, Action<float> step, Action? completion)
    {
        running?.Stop();
        // What ends at once may have begun the next from within: that one stays.
        if (this.ProgressInTime(duration, step, completion) is { IsRunning: true } begun) running = begun;
    }
}
