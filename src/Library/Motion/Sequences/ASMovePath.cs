using Engine;
using OstrelExtra.Pathing;

namespace OstrelExtra.ActionSequence;

/// <summary>Sends a mover along a path.</summary>
public sealed class ASMovePath : ASMoverStep<SimplePathMover>
{
    public SimplePath? path;

    /// <summary>First goes to the nearest point of the path, and from there to its end. Otherwise it begins at the start.</summary>
    public bool moveToPath = true;

    /// <summary>Runs towards the start.</summary>
    public bool reverse;

    /// <summary>Looks along its way at once.</summary>
    public bool snapDirectionOnBegin;

    private readonly SimpleMover.MoveParams _approach = new();
    private readonly SimplePathMover.PathMoveParams _travel = new();
    private float _offset;

    public ASMovePath()
    {
        _approach.onComplete = Travel;
        _travel.onComplete = Finish;
    }

    protected override void Send(SimplePathMover mover)
    {
        if (!path.Exists())
        {
            Finish();
            return;
        }
        _offset = moveToPath ? path.GetNearestPathPoint(mover.Transform.Position, isWorldSpace: true)
            : reverse ? path.ProcessedPath.length : 0;
        if (snapDirectionOnBegin) Look(mover, path);
        if (moveToPath) mover.MoveToPath(path, out _, _approach);
        else Travel();
    }

    private void Travel()
    {
        _travel.flip = reverse;
        _travel.pathLimitFrom = reverse ? path!.ProcessedPath.length - _offset : _offset;
        mover!.MoveAlong(path!, _travel);
    }

    private void Look(SimplePathMover mover, SimplePath path)
    {
        if (!path.GetPathPosition(_offset, worldSpace: true, out Vector3 point, out Vector3 forward, out Vector3 up)) return;
        Vector3 way = point - mover.Transform.Position;
        if (!moveToPath || way.Length <= mover.moveSpeed * FrameTime.Step) way = reverse ? -forward : forward;
        mover.Transform.Rotation = Quaternion.LookRotation(way, up);
    }
}
