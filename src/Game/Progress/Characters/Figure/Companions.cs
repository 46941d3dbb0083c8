using Engine;
using KZRA.Core.CallbackLists;

namespace CharacterXItem
{
    /// <summary>The figure of a friend.</summary>
    public sealed class CompanionVisual : SceneComponent
    {
        [Needed] public StateAnimator animator = null!;

        public void PlayAnim(string state) => animator.CrossFade(state, 0.25f);
    }
}

/// <summary>Follows somebody at a distance, as friends do.</summary>
public sealed class PetMover : SceneComponent
{
    /// <summary>Nearer to its goal it keeps looking where it looked.</summary>
    private const float LeastTurnDistance = 0.32f;

    [Needed] public Transform targetToFollow = null!;

    /// <summary>Where it wants to be, as seen from the other.</summary>
    public Vector3 offsetFromTarget;

    /// <summary>The distance at which a companion begins to follow, and the one at which it stops.</summary>
    public float maxDistanceToStartFollow = 1, arriveDistance = 0.5f;

    public float desireSpeed = 5, acceleration = 5;

    /// <summary>Degrees in a second.</summary>
    public float angularSpeedDegree = 90;

    private float _speed;
    private Quaternion _facing;

    public CallbackList<PetMover> MovingChanged { get; set; } = new();

    public bool IsMoving { get; private set; }

    public Vector3 TargetPosition => targetToFollow.PointToWorld(offsetFromTarget);

    protected override void OnUpdate()
    {
        Vector3 way = TargetPosition - Transform.Position;
        float distance = way.Length;
        if (distance > maxDistanceToStartFollow && !IsMoving) SetMoving(true);
        else if (distance <= arriveDistance && IsMoving) SetMoving(false);
        if (!IsMoving) return;

        if (distance > LeastTurnDistance) _facing = Quaternion.LookRotation(way);
        _speed = Math.Min(_speed + acceleration * FrameTime.Step, desireSpeed);
        Transform.Position += way.Normalized * Math.Min(distance, _speed * FrameTime.Step);
        Transform.Rotation = Quaternion.Slerp(Transform.Rotation, _facing, angularSpeedDegree * MathF.PI / 180 * FrameTime.Step);
    }

    private void SetMoving(bool isMoving)
    {
        (IsMoving, _speed, _facing) = (isMoving, 0, Transform.Rotation);
        MovingChanged.Invoke(this);
    }
}

/// <summary>Lets a friend walk while it follows, and wait while it stands.</summary>
public sealed class PetAnimationAdapter : SceneComponent
{
    [Needed] public CharacterXItem.CompanionVisualSpawner spawner = null!;
    [Needed] public PetMover petMover = null!;

    protected override void OnEnabled()
    {
        this.Listen(petMover.MovingChanged, Refresh);
        this.Listen(spawner.SpawnedEvent, Refresh);
    }

    private void Refresh() => spawner.CompanionVisual?.PlayAnim(petMover.IsMoving ? "walk" : spawner.usualState);
}
