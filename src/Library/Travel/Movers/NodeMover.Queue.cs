using Engine;

namespace OstrelExtra.Pathing;

partial class NodeMover
{
    private readonly List<(OWNode? From, OWNode? To)> _prevSegments = [];

    /// <summary>Between which nodes the mover travels, or did so last.</summary>
    public (OWNode? From, OWNode? To) LatestSegment { get; private set; }

    /// <summary>The segments that it has left, but not yet with its tail.</summary>
    public IReadOnlyList<(OWNode? From, OWNode? To)> PrevSegments => _prevSegments;

    /// <summary>Waits behind another one.</summary>
    public bool ChainPaused => IsHeldUp;

    // True even when the mover was stopped before the end of the segment.
    private bool IsOnLatestSegment { get; set; }

    /// <summary>How far it has come since the end of that segment.</summary>
    public float GetDistanceFromPrevSegment((OWNode? From, OWNode? To) prevSeg) => MathF.Max(CurrentDistance, WayTo(prevSeg.To!));

    /// <summary>Forgets where it has been: nobody waits for it there any more.</summary>
    public void Clear()
    {
        Disappear();
        _prevSegments.Clear();
        _latestPath.Clear();
        LatestSegment = default;
        IsOnLatestSegment = false;
    }

    private void EnterSegment((OWNode From, OWNode To) segment)
    {
        if (IsOnLatestSegment) NodeMoverUtils.RideOff(this, LatestSegment);
        LatestSegment = segment;
        IsOnLatestSegment = true;
        if (!passThrough) NodeMoverUtils.RideOn(this, segment);
    }

    private void FinishSegment()
    {
        IsOnLatestSegment = false;
        if (!_prevSegments.Contains(LatestSegment)) _prevSegments.Add(LatestSegment);
    }

    private void Appear()
    {
        if (passThrough) return;
        foreach ((OWNode?, OWNode?) segment in _prevSegments) NodeMoverUtils.RideOn(this, segment);
        if (IsOnLatestSegment) NodeMoverUtils.RideOn(this, LatestSegment);
    }

    private void Disappear()
    {
        foreach ((OWNode?, OWNode?) segment in _prevSegments) NodeMoverUtils.RideOff(this, segment);
        if (IsOnLatestSegment) NodeMoverUtils.RideOff(this, LatestSegment);
    }

    private void Queue()
    {
        for (int i = _prevSegments.Count - 1; i >= 0; i--)
        {
            if (_prevSegments[i].To.Exists() && GetDistanceFromPrevSegment(_prevSegments[i]) < length.Y) continue;
            NodeMoverUtils.RideOff(this, _prevSegments[i]);
            _prevSegments.RemoveAt(i);
        }
        bool isHeldUp = IsUnderWay && !passThrough && (IsSomeoneAhead() || !TakeRightOfWay());
        if (IsHeldUp != isHeldUp) IsHeldUp = isHeldUp;
    }

    private bool IsSomeoneAhead()
    {
        float front = WayTo(LatestSegment.To!) - length.X;
        if (IsSomeoneAhead(LatestSegment, front)) return true;
        // Long vehicles reach into the next segments before they get there.
        for (int i = 2; i < _latestPath.Count && front <= 0; i++)
        {
            front += NodeMoverUtils.GetDistance(_latestPath[i - 1], _latestPath[i]);
            if (IsSomeoneAhead((_latestPath[i - 1], _latestPath[i]), front)) return true;
        }
        return false;
    }

    /// <param name="front">How far its front is from the end of that segment.</param>
    private bool IsSomeoneAhead((OWNode? From, OWNode? To) segment, float front)
    {
        if (NodeMoverUtils.GetRiders(segment) is not { } riders) return false;
        foreach (NodeMover other in riders)
            if (other != this && front <= other.TailOn(segment) && !(segment == LatestSegment && IsAheadOf(other))) return WaitFor(other);
        return false;
    }

    /// <summary>How far its tail is from the end of a segment; less than 0 beyond it.</summary>
    private float TailOn((OWNode? From, OWNode? To) segment) =>
        length.Y + (_prevSegments.Contains(segment) ? -GetDistanceFromPrevSegment(segment) : WayTo(segment.To!));

    /// <summary>On the same segment. Side by side, the later sibling goes first.</summary>
    private bool IsAheadOf(NodeMover other)
    {
        if (other._prevSegments.Contains(LatestSegment)) return false;
        float way = WayTo(LatestSegment.To!), otherWay = other.WayTo(LatestSegment.To!);
        if (way != otherWay) return way < otherWay;
        return (Transform.SiblingIndex, InstanceId).CompareTo((other.Transform.SiblingIndex, other.InstanceId)) > 0;
    }

    private float WayTo(OWNode node) => Vector3.Distance(Transform.Position, node.Transform.Position);
}
