/*
 * Turns a group of point lists into one chain of points and answers lookups along it. The
 * constructor does the measuring: it flattens the group, adds up the distances, gets each point a
 * direction and links the neighbours. The lookups then hand that chain, with its total length
 * where needed, to PathProcessUtils. Nothing is measured again afterwards, so a group that has
 * changed needs a new object.
 */
using Engine;

namespace OstrelExtra.Pathing;

/// <summary>A measured route of several lists. The gap between two lists is part of the way.</summary>
public sealed class ProcessedPathGroup
{
    public readonly PathGroup group;
    public readonly List<PPGPoint> points = [];
    public readonly int pathCount;
    public readonly float length;

    public ProcessedPathGroup(PathGroup group)
    {
        this.group = group;
        pathCount = group.paths.Count;
        List<PathGroup.PointDetail> details = group.ExplodeGroup();
        float inList = 0;
        for (int i = 0; i < details.Count; i++)
        {
            PathGroup.PointDetail? at = details[i], before = i > 0 ? details[i - 1] : null;
            float way = before == null ? 0 : Vector3.Distance(before.position, at.position);
            length += way;
            // Starts again at each change of list, but with the gap before the list counted in.
            // Points at x = 0 and 3, then a second list at 5 and 6, give length 0, 3, 5, 6 and
            // inList 0, 3, 2, 3.
            inList = (before?.pathIndex == at.pathIndex ? inList : 0) + way;
            // The first point has no neighbour before it and the last has none after it; null is
            // passed for those.
            Vector3 direction = PathProcessUtils.GetDirection(before?.position, at.position, details.ElementAtOrDefault(i + 1)?.position);
            // The index counts from 1 across all lists, so points[0] has index 1.
            points.Add(new(i + 1, at.pathIndex, at.pointIndex, at.position, direction, Vector3.Up, length, inList, way));
        }
        PathProcessUtils.Link(points, isClosed: false);
    }

    /// <summary>
    /// Makes a single list, so pathCount is 1 even when no points are given.
    /// </summary>
    public ProcessedPathGroup(IEnumerable<Vector3> points) : this(new PathGroup { paths = [new() { points = [.. points] }] }) { }

    public ProcessedPathGroup(IEnumerable<Vector2> points) : this(points.Select(static point => new Vector3(point.X, point.Y, 0))) { }

    /// <param name="clamped">Beyond the ends are the ends; otherwise there is nothing.</param>
    public Interpolation? Interpolate(float dist, bool clamped) =>
        PathProcessUtils.Interpolate(points, clamped ? Math.Clamp(dist, 0, length) : dist);

    /// <summary>From 0 at the start to 1 at the end.</summary>
    public Interpolation? InterpolateNormalized(float ratio, bool clamped) => Interpolate(ratio * length, clamped);

    /// <inheritdoc cref="PathProcessUtils.InterpolateFromPoint"/>
    public Interpolation? InterpolateFromPoint(int pointIndex, float distance, bool clamped) =>
        PathProcessUtils.InterpolateFromPoint(
            points, clamped ? Math.Clamp(pointIndex, 0, Math.Max(0, points.Count - 1)) : pointIndex, distance);

    /// <inheritdoc cref="PathProcessUtils.InterpolatePosition"/>
    public Interpolation? InterpolatePosition(float index, bool clamped) => PathProcessUtils.InterpolatePosition(points, index, clamped);

    /// <inheritdoc cref="PathProcessUtils.Explode"/>
    public List<Vector3> Explode(int steps) => PathProcessUtils.Explode(points, steps, length);

    /// <inheritdoc cref="PathProcessUtils.SmoothExplode"/>
    public List<Vector3> SmoothExplode(int steps) => PathProcessUtils.SmoothExplode(points, steps, length);

    /// <param name="pathDist">The length of the way from the start of its own list.</param>
    public sealed class PPGPoint(
        int index, int pathIndex, int pointIndex, Vector3 pos, Vector3 dir, Vector3 up, float totalDist, float pathDist, float deltaDist)
        : Point(index, pos, dir, up, deltaDist, totalDist)
    {
        public int pathIndex = pathIndex, pointIndex = pointIndex;
        public float pathDist = pathDist;
    }
}
