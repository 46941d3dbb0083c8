using Engine;
using KZRA.Core;

namespace OstrelExtra.Pathing;

/// <summary>A measured path. It keeps a place for every eighth of a unit, so that asking for one makes no garbage.</summary>
public sealed class ProcessedLinearPath
{
    private const int PlacesPerUnit = 8;

    public readonly bool isClosed;
    public readonly List<Point> points = [];

    /// <summary>Without the way from the last point back to the first.</summary>
    public readonly float openLength;
    public readonly float length;

    /// <summary>The last one lies at the end.</summary>
    private Interpolation[] Places => field ??= MakePlaces();

    public ProcessedLinearPath(LinearPath path)
    {
        isClosed = path.isClosed;
        for (int i = 0; i < path.Count; i++)
        {
            Vector3? before = i > 0 || isClosed ? path.points.GetRepeat(i - 1) : null;
            Vector3? after = i < path.Count - 1 || isClosed ? path.points.GetRepeat(i + 1) : null;
            float way = before is { } from ? Vector3.Distance(from, path[i]) : 0;
            if (i > 0) openLength += way;
            points.Add(new(i, path[i], PathProcessUtils.GetDirection(before, path[i], after), Vector3.Up, way, openLength));
        }
        PathProcessUtils.Link(points, isClosed);
        length = openLength + (isClosed && points.Count > 0 ? points[0].deltaDist : 0);
    }

    /// <summary>
    /// The kept place at that distance or just before it. A closed path goes round and round, an open one stays at its ends.
    /// Null if there are no points.
    /// </summary>
    public Interpolation? Interpolate(float dist) => points.Count == 0 ? null : Places[(int)(Within(dist) * PlacesPerUnit)];

    /// <summary>The position there, without the steps between kept places; zero if there are no points.</summary>
    /// <param name="smooth">On a curve through the points.</param>
    public Vector3 GetPosition(float dist, bool smooth = false)
    {
        if (points.Count == 0) return default;
        dist = Within(dist);
        int at = (int)(dist * PlacesPerUnit);
        Interpolation from = Places[at], to = Places[Math.Min(at + 1, Places.Length - 1)];
        // The last step is shorter than the others.
        float start = (float)at / PlacesPerUnit, step = Math.Min(1f / PlacesPerUnit, length - start);
        float part = step > 0 ? Math.Min((dist - start) / step, 1) : 0;
        return smooth ? Vector3.Lerp(from.smoothPosition, to.smoothPosition, part) : Vector3.Lerp(from.position, to.position, part);
    }

    /// <inheritdoc cref="PathProcessUtils.Explode"/>
    public List<Vector3> Explode(int steps) => PathProcessUtils.Explode(points, steps, length);

    /// <inheritdoc cref="PathProcessUtils.SmoothExplode"/>
    public List<Vector3> SmoothExplode(int steps) => PathProcessUtils.SmoothExplode(points, steps, length);

    /// <summary>
    /// How far along the path a segment crosses it, as near as possible to the segment's start; the way back to the first point
    /// does not count.
    /// </summary>
    public bool IntersectSegment(Vector3 v1, Vector3 v2, out float dist)
    {
        dist = -1;
        float nearest = float.PositiveInfinity;
        for (int i = 0; i + 1 < points.Count; i++)
        {
            if (!Math3DUtils.SegmentsApproxIntersect(v1, v2, points[i].pos, points[i + 1].pos, out Vector3 crossing)) continue;
            float away = (crossing - v1).LengthSquared;
            if (away > nearest) continue;
            nearest = away;
            dist = points[i].totalDist + Vector3.Distance(crossing, points[i].pos);
        }
        return dist >= 0;
    }

    private Interpolation[] MakePlaces()
    {
        Interpolation[] places = new Interpolation[(int)MathF.Ceiling(length * PlacesPerUnit) + 1];
        for (int i = 0; i < places.Length; i++) places[i] = PathProcessUtils.Interpolate(points, Math.Min(i / (float)PlacesPerUnit, length))!;
        return places;
    }

    private float Within(float dist) => isClosed ? (float)MathUtils.Repeat(dist, 0, length) : Math.Clamp(dist, 0, length);
}
