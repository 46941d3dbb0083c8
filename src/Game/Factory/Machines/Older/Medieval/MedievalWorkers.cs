using Engine;
using OstrelExtra;
using OstrelExtra.Pathing;
using Varrow;

namespace Brackwen.MachineFeature_Old;

/// <summary>The places between which logs are carried. Their nodes stand below it, with tags.</summary>
public sealed class MedievalMachinePathInfo : SceneComponent
{
    /// <summary>Where a log is taken, and where its carrier rests.</summary>
    public OWNode? InputPoint { get; set; }

    /// <summary>Where the product is left.</summary>
    public OWNode? OutputPoint { get; set; }

    /// <summary>Where the log is put into the machine.</summary>
    public OWNode? DropPoint { get; set; }

    protected override void OnCreated()
    {
        InputPoint = Tag.Find(Object, "input_point")?.Get<OWNode>();
        OutputPoint = Tag.Find(Object, "output_point")?.Get<OWNode>();
        DropPoint = Tag.Find(Object, "drop_point")?.Get<OWNode>();
    }
}

/// <summary>Walks between the places of a machine, each time as fast as the machine asks.</summary>
public sealed class MedievalWorkerMover : SceneComponent
{
    private NodeMover _nodeMover = null!;
    private TweenSpeedup _tweenSpeedup = null!;
    private float _initialTurnSpeed;

    public MedievalWorkerAnimator Animator { get; private set; } = null!;

    /// <summary>Holds what the figure carries.</summary>
    public Transform? Container { get; set; }

    /// <summary>Stands there at once.</summary>
    public void SetToNode(OWNode node)
    {
        _nodeMover.LastAt = node;
        Transform.SetPlace(node.Transform.Position, node.Transform.Rotation);
    }

    /// <param name="duration">In seconds, for the straight way. Detours take longer.</param>
    public void MoveTo(OWNode node, float duration, Action? onComplete = null)
    {
        _tweenSpeedup.TimeScale = Vector3.Distance(Transform.Position, node.Transform.Position) / duration / _nodeMover.moveSpeed;
        _nodeMover.SetSelfRotate(true);
        _nodeMover.MoveNodes(_nodeMover.LastAt!, node, new()
        {
            onComplete = () =>
            {
                _nodeMover.SetSelfRotate(false);
                onComplete?.Invoke();
            },
        });
    }

    public void UpdateTurnSpeed(float speedScale) => _nodeMover.turnSpeed = _initialTurnSpeed * speedScale;

    protected override void OnCreated()
    {
        _nodeMover = Object.Get<NodeMover>()!;
        _tweenSpeedup = Object.Get<TweenSpeedup>()!;
        Animator = Object.Get<MedievalWorkerAnimator>()!;
        Container = Tag.Find(Object, "container")?.Transform;
        _initialTurnSpeed = _nodeMover.turnSpeed;
        _nodeMover.SetSelfRotate(false);
    }
}

/// <summary>What a figure at a machine does, by the names of its states.</summary>
public class MedievalWorkerAnimator : SceneComponent
{
    private WorkerAvatar? _avatar;

    /// <summary>How much of its clip has run, 0 to 1 in each round. What a figure turns follows its hands by this.</summary>
    public float Interplation => (float)((_avatar?.Animator?.Current()?.Time ?? 0) % 1);

    public void PlayIdleAnim() => _avatar?.AnimateToState("male_idle");
    public void PlayRunAnim() => _avatar?.AnimateToState("male_walk");
    public void PlayBringAnim() => _avatar?.AnimateToState("bring");
    public void PlayPushAnim(bool left) => _avatar?.AnimateToState(left ? "male_push_L" : "male_push_R");
    public void PlayPushForwardAnim() => _avatar?.AnimateToState("push_forward");
    public void PlayPullBackwardAnim() => _avatar?.AnimateToState("pull_backward");
    public void PlayRidingIdleAnim() => _avatar?.AnimateToState("riding_idle");

    // At once: a fade would let go of the crank.
    public void PlayRotateByLegAnim() => _avatar?.AnimateToState("leg_rotate", 0, 0);
    public void PlayRotateByHandAnim() => _avatar?.AnimateToState("hand_rotate", 0, 0);

    public void SetAnimSpeedScale(float scale) => _avatar?.Animator?.Speed = scale;

    protected override void OnCreated() => _avatar = Object.GetInChildren<WorkerAvatar>();
}

/// <summary>Drives a machine, with a crank or on pedals.</summary>
public sealed class MedievalEngineWorkerAnimator : MedievalWorkerAnimator
{
    public EngineAnimType engineAnimType;

    public void PlayEngineWorkAnim()
    {
        if (engineAnimType == EngineAnimType.BY_LEG) PlayRotateByLegAnim();
        else PlayRotateByHandAnim();
    }

    public void PlayEngineIdleAnim()
    {
        if (engineAnimType == EngineAnimType.BY_LEG) PlayRidingIdleAnim();
        else PlayIdleAnim();
    }

    public enum EngineAnimType
    {
        BY_HAND = 0,
        BY_LEG = 1,
    }
}
