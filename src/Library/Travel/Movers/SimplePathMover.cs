using Engine;

namespace OstrelExtra.Pathing;

/// <summary>A mover that can also travel along the paths of a scene.</summary>
public sealed class SimplePathMover : SimpleMover
{
    /// <summary>Travelled by itself whenever the mover is switched on and has nothing else to do.</summary>
    public SimplePath? autoPath;
    public PathMoveParams autoPathParams = new();

    private SimplePath? _path;

    /// <summary>Null when it has arrived, or goes elsewhere.</summary>
    public SimplePath? CurrentPath => IsMoving ? _path : null;

    public void MoveAlong(SimplePath path, PathMoveParams? moveParams = null)
    {
        float length = path.ProcessedPath.length, from = moveParams?.pathLimitFrom ?? 0, to = moveParams?.pathLimitTo ?? length;
        if (moveParams != null && (moveParams.pathLimitFrom ?? moveParams.pathLimitTo) != null) moveParams.repeats = 0;
        (from, to) = (Math.Clamp(from, 0, length), Math.Clamp(to, 0, length));
        if (from == to)
        {
            Stop();
            moveParams?.InvokeComplete();
            return;
        }
        _path = path;
        CurrentLength = length;
        Run(from, to, moveParams);
    }

    /// <summary>Goes to the nearest point of a path.</summary>
    /// <param name="pathOffset">How far along the path that is.</param>
    public void MoveToPath(SimplePath path, out float pathOffset, MoveParams? pr = null)
    {
        pathOffset = path.GetNearestPathPoint(Transform.Position, isWorldSpace: true);
        path.GetPathPosition(pathOffset, worldSpace: true, out Vector3 point, out _, out _);
        MoveTo(point, pr);
    }

    public override void MoveBetween(Vector3 p1, Vector3 p2, MoveParams? moveParams = null)
    {
        _path = null;
        base.MoveBetween(p1, p2, moveParams);
    }

    protected override void OnCustomResume()
    {
        if (autoPath.Exists()) MoveAlong(autoPath, autoPathParams);
    }

    protected override void DoCurrMove(float f0)
    {
        if (_path == null)
        {
            base.DoCurrMove(f0);
            return;
        }
        (float distance, bool isReversing) = LatestParams?.CalculateDistance(f0, CurrentLength) ?? (f0, false);
        PathMoveParams? look = LatestParams as PathMoveParams;
        ProcessedLinearPath path = _path.ProcessedPath;
        SetPosition(_path.Transform.PointToWorld(path.GetPosition(distance, look is { pathSmoothPosition: true })));
        if (faceForward && path.Interpolate(distance) is { } place)
        {
            Vector3 ahead = look is { pathLerpDirection: true } ? place.direction : place.snapDirection;
            SetTargetForward(_path.Transform.DirectionToWorld(isReversing ? -ahead : ahead));
        }
        Tell(distance, distance / CurrentLength);
    }

    public sealed class PathMoveParams : MoveParams
    {
        /// <summary>Turns evenly from point to point, not at the points.</summary>
        public bool pathLerpDirection;

        /// <summary>Rounds the corners.</summary>
        public bool pathSmoothPosition;

        /// <summary>Only a part of the path; it can lead backwards.</summary>
        public float? pathLimitFrom, pathLimitTo;
    }
}
