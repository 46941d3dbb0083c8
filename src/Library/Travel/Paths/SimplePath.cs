using Engine;
using KZRA.Core;

namespace OstrelExtra.Pathing;

/// <summary>A path in a scene, for vehicles and whoever else travels.</summary>
public sealed class SimplePath : SceneComponent
{
    /// <summary>A note for designers.</summary>
    public string label = "";
    public LinearPath path = new();

    private ProcessedLinearPath? _measured;

    /// <summary>Measured when it is first asked for.</summary>
    public ProcessedLinearPath ProcessedPath => _measured ??= new(path);

    /// <summary>Measures the path anew. To be called when points have changed.</summary>
    public void RefreshProcessedPath() => _measured = null;

    public Interpolation? GetInterpolation(float distance) => ProcessedPath.Interpolate(distance);

    /// <summary>False if the path has no points.</summary>
    /// <param name="lerpDirection">Turns evenly from one point to the next, not at the points.</param>
    public bool GetPathPosition(float distance, bool worldSpace, out Vector3 pos, out Vector3 forward, out Vector3 up,
        bool lerpDirection = false)
    {
        Interpolation? place = GetInterpolation(distance);
        if (place == null) return Answer(null, default, default, worldSpace, out pos, out forward, out up);
        return lerpDirection
            ? Answer(place.position, place.direction, place.up, worldSpace, out pos, out forward, out up)
            : Answer(place.position, place.snapDirection, place.snapUp, worldSpace, out pos, out forward, out up);
    }

    /// <summary>False if the path has no points.</summary>
    public bool GetPathStart(bool worldSpace, out Vector3 pos, out Vector3 forward, out Vector3 up) =>
        AnswerPoint(ProcessedPath.points.FirstOrDefault(), worldSpace, out pos, out forward, out up);

    /// <inheritdoc cref="GetPathStart"/>
    public bool GetPathEnd(bool worldSpace, out Vector3 pos, out Vector3 forward, out Vector3 up) =>
        AnswerPoint(ProcessedPath.points.LastOrDefault(), worldSpace, out pos, out forward, out up);

    /// <summary>How far along the path the point nearest to a position lies; −1 if the path leads nowhere.</summary>
    public float GetNearestPathPoint(Vector3 pos, bool isWorldSpace)
    {
        if (isWorldSpace) pos = Transform.PointFromWorld(pos);
        if (!Math3DUtils.ProjectPointOnPath(pos, path.CompletePoints(), out _, out _, out int index, out float part)) return -1;
        Point before = ProcessedPath.points[index];
        return before.totalDist + before.next!.deltaDist * part;
    }

    /// <summary>How far along each of two paths they come closest; false if one of them leads nowhere.</summary>
    public bool GetNearestPathPoint(SimplePath toPath, out float fromDistance, out float toDistance)
    {
        fromDistance = toDistance = -1;
        float nearest = float.PositiveInfinity;
        foreach (Point a in ProcessedPath.points)
        {
            foreach (Point b in toPath.ProcessedPath.points)
            {
                if (a.next == null || b.next == null) continue;
                float apart = Math3DUtils.SegmentsShortestPath(
                    Transform.PointToWorld(a.pos), Transform.PointToWorld(a.next.pos),
                    toPath.Transform.PointToWorld(b.pos), toPath.Transform.PointToWorld(b.next.pos), out float partOfA, out float partOfB);
                if (apart >= nearest) continue;
                nearest = apart;
                fromDistance = a.totalDist + a.next.deltaDist * partOfA;
                toDistance = b.totalDist + b.next.deltaDist * partOfB;
            }
        }
        return fromDistance >= 0;
    }

    /// <summary>The squared distance, and the nearest point of the path; −1 if it leads nowhere.</summary>
    public float DistanceToPath(Vector3 localPos, out Vector3 localProj)
    {
        Math3DUtils.ProjectPointOnPath(localPos, path.CompletePoints(), out localProj, out float squared, out _, out _);
        return squared;
    }

    public IEnumerable<Vector3> WorldPoints() => path.CompletePoints().Select(Transform.PointToWorld);

    private bool AnswerPoint(Point? point, bool worldSpace, out Vector3 pos, out Vector3 forward, out Vector3 up) =>
        Answer(point?.pos, point?.dir ?? default, point?.up ?? default, worldSpace, out pos, out forward, out up);

    private bool Answer(
        Vector3? place, Vector3 direction, Vector3 upwards, bool worldSpace, out Vector3 pos, out Vector3 forward, out Vector3 up)
    {
        (pos, forward, up) = place is { } found ? (found, direction, upwards) : (Vector3.Zero, Vector3.Forward, Vector3.Up);
        if (place == null) return false;
        if (worldSpace)
            (pos, forward, up) = (Transform.PointToWorld(pos), Transform.DirectionToWorld(forward), Transform.DirectionToWorld(up));
        return true;
    }
}
