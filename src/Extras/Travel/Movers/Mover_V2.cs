using Engine;
using KZRA.Core.CallbackLists;

namespace OstrelExtra.Pathing;

/// <summary>Takes its object along any <see cref="Movement"/>, and tells of each turn of events.</summary>
public sealed class Mover_V2 : SceneComponent
{
    public enum RotateMode
    {
        Instant = 0,
        /// <summary>Turns by an angle a second.</summary>
        ByRotateSpeed = 1,
        /// <summary>Turns by an angle for each unit that it moves.</summary>
        ByTranslate = 2,
    }

    /// <summary>Units a second.</summary>
    public float moveSpeed = 10;
    public RotateMode rotateMode;
    public float rotateSpeed = 360;
    public float translateToRotateRatio = 90;

    private Quaternion _targetRotation;
    private int _beginAtFrame;

    public CallbackList<Mover_V2> OnBegin { get; set; } = new();
    public CallbackList<Mover_V2> OnPause { get; set; } = new();
    public CallbackList<Mover_V2> OnResume { get; set; } = new();
    public CallbackList<Mover_V2> OnComplete { get; set; } = new();
    public CallbackList<Mover_V2> OnClear { get; set; } = new();

    /// <summary>Called after every step.</summary>
    public CallbackList<Mover_V2> OnMovement { get; set; } = new();

    public Movement? Movement { get; private set; }
    public bool IsPaused { get; private set; }
    public bool HasCompleted { get; private set; }

    /// <summary>Multiplies the speed of moving and of turning.</summary>
    public float SpeedMultiplier { get; set; } = 1;

    /// <summary>The seconds that it has moved.</summary>
    public float CurrTime { get; private set; }

    /// <summary>Goes to the beginning of the way at once and sets off in the next frame.</summary>
    public void BeginMove(Movement movement)
    {
        Movement = movement;
        (HasCompleted, CurrTime, _beginAtFrame) = (false, 0, FrameTime.Frame);
        movement.SetToBegin();
        Apply(movement);
        Transform.Rotation = _targetRotation;
        OnBegin.Invoke(this);
        OnMovement.Invoke(this);
    }

    public void PauseMove()
    {
        IsPaused = true;
        OnPause.Invoke(this);
    }

    public void ResumeMove()
    {
        IsPaused = false;
        OnResume.Invoke(this);
    }

    /// <summary>Goes to the end of the way at once.</summary>
    public void CompleteMove()
    {
        if (Movement == null) return;
        Movement.SetToEnd();
        Apply(Movement);
        Transform.Rotation = _targetRotation;
        OnMovement.Invoke(this);
        Complete();
    }

    /// <summary>Stands still where it is; the way is forgotten.</summary>
    public void ClearMove()
    {
        Movement = null;
        (HasCompleted, IsPaused, CurrTime) = (false, false, 0);
        OnClear.Invoke(this);
    }

    protected override void OnUpdate()
    {
        if (Movement is not { } movement) return;
        Vector3 before = Transform.Position;
        if (!IsPaused && !HasCompleted && FrameTime.Frame != _beginAtFrame)
        {
            CurrTime += FrameTime.Step;
            movement.IncrementDistance(moveSpeed * SpeedMultiplier * FrameTime.Step);
            Apply(movement);
            OnMovement.Invoke(this);
            // Whoever heard of it may have ended it.
            if (Movement == movement && movement.CanComplete) Complete();
        }
        Turn(Vector3.Distance(before, Transform.Position));
    }

    private void Apply(Movement movement) => (Transform.Position, _targetRotation) = (movement.Position, movement.Rotation);

    private void Complete()
    {
        HasCompleted = true;
        OnComplete.Invoke(this);
    }

    private void Turn(float moved)
    {
        if (Transform.Rotation == _targetRotation) return;
        Transform.Rotation = rotateMode switch
        {
            RotateMode.ByRotateSpeed =>
                Quaternion.RotateTowards(Transform.Rotation, _targetRotation, rotateSpeed * SpeedMultiplier * FrameTime.Step),
            RotateMode.ByTranslate => Quaternion.RotateTowards(Transform.Rotation, _targetRotation, translateToRotateRatio * moved),
            _ => _targetRotation,
        };
    }
}
