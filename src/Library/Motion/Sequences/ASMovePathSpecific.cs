using Engine;
using OstrelExtra.Pathing;

namespace OstrelExtra.ActionSequence;

/// <summary>Sends a mover to a place on a path: first to its nearest point, then along it, forwards or backwards.</summary>
public sealed class ASMovePathSpecific : ASMoverStep<SimplePathMover>
{
    public SimplePath? path;

    /// <summary>0 at the start of the path, 1 at its end.</summary>
    public float targetDistanceRatio = 1;

    private readonly SimpleMover.MoveParams _approach = new();
    private readonly SimplePathMover.PathMoveParams _travel = new();
    private float _offset;

    public ASMovePathSpecific()
    {
        _approach.onComplete = Travel;
        _travel.onComplete = Finish;
    }

    protected override void Send(SimplePathMover mover)
    {
        if (path.Exists()) mover.MoveToPath(path, out _offset, _approach);
        else Finish();
    }

    private void Travel()
    {
        float length = path!.ProcessedPath.length, target = length * targetDistanceRatio;
        _travel.flip = _offset > target;
        _travel.pathLimitFrom = _travel.flip ? length - _offset : _offset;
        _travel.pathLimitTo = _travel.flip ? length - target : target;
        mover!.MoveAlong(path, _travel);
    }
}
