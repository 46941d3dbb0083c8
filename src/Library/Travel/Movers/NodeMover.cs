using Engine;

namespace OstrelExtra.Pathing;

/// <summary>
/// Travels from node to node. At each one it plans the rest of its way anew, since the network may have changed, and it waits
/// behind others that go the same way.
/// </summary>
public sealed partial class NodeMover : SimpleMover
{
    /// <summary>How far it reaches ahead of its place and behind it. Others keep out of there.</summary>
    public Vector2 length = new(0.2f, 0.8f);

    /// <summary>From side to side: where two ways come closer than that, one waits for the other.</summary>
    public float width = 0.8f;

    /// <summary>Out of a place with no other way out it goes in reverse, instead of turning round there.</summary>
    public bool backsOut;

    /// <summary>Waits for nobody, and nobody waits for it.</summary>
    public bool passThrough;

    /// <summary>Where no way leads on, it plans from the replacement that the node names.</summary>
    public bool smartMoveOnNoPath;

    private readonly MoveParams _stepParams = new();
    private readonly List<OWNode> _latestPath = [];
    private int _seenChanges;
    private bool _isBacking;

    public NodeMover()
    {
        _stepParams.onComplete = OnSegmentMoved;
        _stepParams.onKill = OnSegmentKilled;
    }

    /// <summary>Where the order began; null without one.</summary>
    public OWNode? CurrFrom { get; private set; }

    /// <summary>Where the order leads; null without one.</summary>
    public OWNode? CurrTo { get; private set; }
    public MoveParams? CurrParams { get; private set; }

    /// <summary>The last node that it reached. Every plan begins there.</summary>
    public OWNode? LastAt { get; set; }

    /// <summary>The last plan, from the node where it was made.</summary>
    public IReadOnlyList<OWNode> LatestPath => _latestPath;

    /// <summary>How many ways between two nodes it has gone since it exists.</summary>
    public int SegmentsCompleted { get; private set; }

    /// <summary>No way leads to its goal at the moment; it looks for one in every frame.</summary>
    public bool IsWaitingForPathRetry { get; private set; }

    private bool IsUnderWay => IsMoving && LatestParams == _stepParams;

    /// <summary>Goes to a node. The first stretch begins where the mover stands, wherever <paramref name="from"/> is.</summary>
    public void MoveNodes(OWNode from, OWNode to, MoveParams? moveParams = null)
    {
        CurrFrom = LastAt = from;
        CurrTo = to;
        CurrParams = moveParams;
        LeaveJunction();
        Continue();
    }

    /// <summary>Goes straight to a node, whatever lies between.</summary>
    public void MoveToNode(OWNode node, SimpleMover.MoveParams? moveParams = null) => MoveTo(node.Transform.Position, moveParams);

    /// <summary>Goes straight to the nearest connection within a group, or to the group's own place if it has none.</summary>
    public void MoveToGroup(OWNodeGroup group, out (OWNode? From, OWNode? To) segment, out float factor,
        SimpleMover.MoveParams? moveParams = null)
    {
        bool hasPoint = group.GetNearestPoint(Transform.Position, out Vector3 nearest, out segment, out factor);
        MoveTo(hasPoint ? nearest : group.Transform.Position, moveParams);
    }

    /// <summary>Breaks off the running stretch and plans anew.</summary>
    public void RetryCurrentNodeMove()
    {
        if (!CurrTo.Exists() || !LastAt.Exists()) return;
        ClearMove();
        Continue();
    }

    public override void Stop()
    {
        ClearMove();
        CurrFrom = CurrTo = null;
        IsWaitingForPathRetry = false;
    }

    /// <summary>Stands on a node at once.</summary>
    public void SnapToNode(OWNode? node)
    {
        LastAt = node;
        if (node.Exists()) Transform.Position = node.Transform.Position;
    }

    /// <summary>Stands on the group's nearest node at once.</summary>
    public void SnapToGroup(OWNodeGroup group)
    {
        if (group.GetNearestNode(Transform.Position) is { } node) SnapToNode(node);
    }

    public void ClearLastAt() => LastAt = null;

    public override void SetTargetForward(Vector3 d) => base.SetTargetForward(_isBacking ? -d : d);

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (IsWaitingForPathRetry) Continue();
        else if (IsUnderWay && LatestSegment.To.OrNull()?.Changes != _seenChanges) RetryCurrentNodeMove();
        Queue();
    }

    protected override void OnEnabled()
    {
        Movers.Add(this);
        Appear();
        base.OnEnabled();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Movers.Remove(this);
        Disappear();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        NodeMoverUtils.ReleaseAll(this);
    }

    private void Continue()
    {
        IsWaitingForPathRetry = false;
        if (!IsOn || !LastAt.Exists() || !CurrTo.Exists()) return;
        if (!NodeMoverUtils.FindPath(LastAt, CurrTo, _latestPath)
            && !(smartMoveOnNoPath && LastAt.Get<OWNodeReplacement>()?.node.OrNull() is { } other
                && NodeMoverUtils.FindPath(other, CurrTo, _latestPath)))
        {
            IsWaitingForPathRetry = true;
            return;
        }
        OWNode next = _latestPath[Math.Min(1, _latestPath.Count - 1)];
        _seenChanges = next.Changes;
        EnterSegment((_latestPath[0], next));
        _isBacking = backsOut && next.IsConnected(_latestPath[0])
            && Vector3.Dot(Transform.Forward, (next.Transform.Position - Transform.Position).Normalized) < -0.7f;
        // Only the first stretch of an order is its start.
        _stepParams.onStart = CurrParams?.onStart;
        CurrParams?.onStart = null;
        MoveTo(next.Transform.Position, _stepParams);
    }

    private void OnSegmentMoved()
    {
        SegmentsCompleted++;
        _isBacking = false;
        FinishSegment();
        LastAt = LatestSegment.To;
        CurrentDistance = 0;
        MoveParams? order = CurrParams;
        bool isDone = order?.onSegmentCompleted?.Invoke(LatestSegment!) == true;
        if (!isDone && LastAt != CurrTo)
        {
            Continue();
            return;
        }
        LeaveJunction();
        if (!isDone) order?.InvokeComplete();
    }

    private void OnSegmentKilled()
    {
        LeaveJunction();
        if (IsOnLatestSegment) CurrParams?.InvokeKill();
    }

    public new sealed class MoveParams : SimpleMover.MoveParams
    {
        /// <summary>Hears of every stretch that is done; true ends the order there.</summary>
        public Func<(OWNode From, OWNode To), bool>? onSegmentCompleted;
    }
}
