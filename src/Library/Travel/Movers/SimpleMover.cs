using Engine;
using KZRA.Core;

namespace OstrelExtra.Pathing;

/// <summary>Moves its object straight to a point, and turns it bit by bit to where it goes.</summary>
public partial class SimpleMover : SceneComponent
{
    private const float NoTurn = 0.01f;

    /// <summary>Units a second.</summary>
    public float moveSpeed = 5;

    /// <summary>Degrees a second.</summary>
    public float turnSpeed = 270;

    /// <summary>Above 0, whoever moves turns the faster the farther a frame takes it: by this factor for each unit.</summary>
    public float turnOverDistance = -1;

    /// <summary>Looks ahead while it moves.</summary>
    public bool faceForward = true;

    /// <summary>Keeps its own sense of up when it turns.</summary>
    public bool useLocalUp;

    /// <summary>The mover also looks up and down.</summary>
    public bool allowNonFlatDirection;

    /// <summary>Gives up its move when it is switched off, and does not go on with it later.</summary>
    public bool stopOnDisabled;

    // One for all moves.
    private Tween<float>? _tween;
    private float _start, _end;
    // Where the last frame brought it, and how much further the frame that ended a move would have brought it.
    private float _reached, _headStart;
    private Vector3 _from, _to;
    private Vector3 _targetForward;
    private Vector3? _turnedAt;
    private bool _isPaused, _waitsForSpeed;

    /// <summary>How far it has come on its way.</summary>
    public float CurrentDistance { get; private protected set; }

    public float CurrentDistanceRatio { get; private set; }

    public float CurrentLength { get; private protected set; }

    /// <summary>What the latest move was asked to do, until it is cleared.</summary>
    private protected MoveParams? LatestParams { get; private set; }

    /// <summary>Something is in the way: it waits, whether it is paused or not.</summary>
    private protected bool IsHeldUp
    {
        get;
        set
        {
            field = value;
            Pause();
        }
    }

    /// <summary>Whether it turns at all.</summary>
    public bool SelfRotate { get; private set; } = true;

    /// <summary>The mover is on its way, or paused on it.</summary>
    public bool IsMoving => _tween is { IsRunning: true };

    public bool IsMovingButStuck => _tween is { IsRunning: true, IsPaused: true };

    public bool IsRotating => SelfRotate && Vector3.Angle(Level(_targetForward), Level(Transform.Forward)) >= NoTurn;

    private bool HasMove => _tween is { IsRunning: true } or { IsCompleted: true };

    /// <summary>If it stands there already, the move is complete inside the call and never started.</summary>
    public void MoveTo(Vector3 p, MoveParams? moveParams = null)
    {
        if (Transform.Position == p) moveParams?.InvokeComplete();
        else MoveBetween(Transform.Position, p, moveParams);
    }

    public virtual void MoveBetween(Vector3 p1, Vector3 p2, MoveParams? moveParams = null)
    {
        (_from, _to) = (p1, p2);
        CurrentLength = Vector3.Distance(p1, p2);
        // What is left of a frame counts for the next move, or vehicles would be slower on slow computers.
        Run(moveParams is { repeats: not 0 } ? 0 : MathF.Min(_headStart, CurrentLength * 0.9f), CurrentLength, moveParams);
    }

    public virtual void Stop() => ClearMove();

    /// <summary>Stands still where it is; the move is gone.</summary>
    public virtual void ClearMove() => _tween?.Kill();

    /// <inheritdoc cref="ClearMove"/>
    public void ClearCurrMoveParamsAndKillCurrTween() => ClearMove();

    /// <summary>False if there is no move.</summary>
    public virtual bool PauseMove() => SetPaused(true);

    /// <inheritdoc cref="PauseMove"/>
    public virtual bool ResumeMove() => SetPaused(false);

    /// <summary>Whatever is no place at all is passed over.</summary>
    public virtual void SetPosition(Vector3 pos)
    {
        if (float.IsFinite(pos.X)) Transform.Position = pos;
    }

    /// <summary>Sets the direction to which it turns from now on.</summary>
    public virtual void SetTargetForward(Vector3 d)
    {
        if (float.IsFinite(d.X) && d.LengthSquared > 0) _targetForward = d;
    }

    public virtual void MatchTargetForward(Transform t) => SetTargetForward(t.Forward);

    public virtual void SetSelfRotate(bool selfRotate) => SelfRotate = selfRotate;

    /// <summary>Lets a routine wait until the movement is over.</summary>
    public Wait WaitUntilDoneMoving() => Wait.While(() => IsMoving);

    /// <inheritdoc cref="WaitUntilDoneMoving"/>
    public Wait WaitUntilDoneRotating() => Wait.While(() => IsRotating);

    protected override void OnStarted()
    {
        if (_targetForward == Vector3.Zero) _targetForward = Transform.Forward;
    }

    protected override void OnEnabled()
    {
        if (stopOnDisabled || !SetPaused(false)) OnCustomResume();
    }

    protected override void OnDisabled()
    {
        if (stopOnDisabled) Stop();
        else SetPaused(true);
    }

    protected override void OnUpdate()
    {
        if (_waitsForSpeed && moveSpeed > 0)
        {
            SetOut();
            Pause();
        }
        if (SelfRotate) UpdateTargetLook(FrameTime.Step);
    }

    protected override void OnDestroyed() => _tween?.Kill();

    /// <summary>Called when the mover is switched on and has no move to go on with.</summary>
    protected virtual void OnCustomResume() { }

    protected virtual void UpdateTargetLook(float dt)
    {
        if (dt == 0) return;
        Vector3 place = Transform.Position, forward = Level(Transform.Forward), target = Level(_targetForward);
        float speed = turnSpeed;
        if (turnOverDistance > 0 && _turnedAt is { } before && before != place) speed *= turnOverDistance * Vector3.Distance(before, place);
        _turnedAt = place;
        if (target == Vector3.Zero) return;
        float angle = Vector3.Angle(forward, target);
        Vector3 next = angle > 0 ? Vector3.Slerp(forward, target, speed * dt / angle) : target;
        if (next != Transform.Forward) Transform.Rotation = Quaternion.LookRotation(next, useLocalUp ? Transform.Up : Vector3.Up);
    }

    /// <summary>Sets off on a way that is measured from one distance to another.</summary>
    private protected void Run(float from, float to, MoveParams? moveParams)
    {
        _start = _reached = from;
        _end = to;
        _isPaused = false;
        LatestParams = moveParams;
        _tween ??= Tween.Value(() => _start, DoCurrMove, to, 0).Ease(Ease.Linear).Keep().Id(this).Link(Object)
            .OnStarted(() => LatestParams?.InvokeStart()).OnCompleted(TellCompleted).OnKilled(TellKilled);
        _tween.Speed(TweenSpeedup.GetTweenSpeed(this)).Loop(moveParams?.repeats ?? 1, LoopKind.Grow);
        SetOut();
        IsHeldUp = false;
    }

    /// <summary>Without any speed it would never arrive, however fast it becomes: it waits.</summary>
    private void SetOut()
    {
        _waitsForSpeed = moveSpeed == 0;
        _tween!.To(_end, _waitsForSpeed ? 1 : MathF.Abs(_end - _start) / moveSpeed);
    }

    private void Pause() => _tween?.IsPaused = _isPaused || IsHeldUp || _waitsForSpeed;

    /// <summary>Goes on to a distance on its way.</summary>
    protected virtual void DoCurrMove(float f0)
    {
        _headStart = MathF.Max(moveSpeed * TweenSpeedup.GetTweenSpeed(this) * FrameTime.Step - (f0 - _reached), 0);
        _reached = f0;
        (float distance, bool isReversing) = LatestParams?.CalculateDistance(f0, CurrentLength) ?? (f0, false);
        float ratio = CurrentLength > 0 ? distance / CurrentLength : 0;
        SetPosition(Vector3.Lerp(_from, _to, ratio));
        if (faceForward) SetTargetForward(isReversing ? _from - _to : _to - _from);
        Tell(distance, ratio);
    }

    private protected void Tell(float distance, float ratio)
    {
        (CurrentDistance, CurrentDistanceRatio) = (distance, ratio);
        LatestParams?.onUpdate?.Invoke(ratio);
    }

    private protected bool SetPaused(bool paused)
    {
        if (!HasMove) return false;
        _isPaused = paused;
        Pause();
        return true;
    }

    private void TellCompleted()
    {
        LatestParams?.InvokeComplete();
        _headStart = 0;
    }

    private void TellKilled()
    {
        MoveParams? killed = LatestParams;
        LatestParams = null;
        killed?.InvokeKill();
    }

    /// <summary>As far as it can look that way.</summary>
    private Vector3 Level(Vector3 direction) => (allowNonFlatDirection ? direction : direction.Flat()).Normalized;
}
