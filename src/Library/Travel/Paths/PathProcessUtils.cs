using Engine;
using KZRA.Core;
using OstrelExtra.Points;

namespace OstrelExtra.Pathing;

/// <summary>Finds places on a measured path.</summary>
public static class PathProcessUtils
{
    /// <summary>Null before the start and beyond the end.</summary>
    public static Interpolation? Interpolate(IReadOnlyList<Point> points, float dist) =>
        Interpolator.Find(points, dist) is var (before, after, ratio) ? new(before, after, ratio) : null;

    /// <summary>Null if there is no such point, or nothing at that distance from it.</summary>
    public static Interpolation? InterpolateFromPoint(IReadOnlyList<Point> points, int pointIndex, float distance) =>
        pointIndex >= 0 && pointIndex < points.Count ? Interpolate(points, points[pointIndex].totalDist + distance) : null;

    /// <param name="index">2.5 is half way from the third point to the fourth.</param>
    /// <param name="clamped">Before the first point is the first one; otherwise there is nothing.</param>
    public static Interpolation? InterpolatePosition(IReadOnlyList<Point> points, float index, bool clamped)
    {
        if (points.Count == 0 || index > points.Count || index < 0 && !clamped) return null;
        if (index < 0) return new(points[0]);
        int first = (int)index;
        return first >= points.Count - 1 ? new(points[^1]) : new(points[first], points[first + 1], index - first);
    }

    /// <summary>Places at equal distances, from the start to that length.</summary>
    public static List<Vector3> Explode(IReadOnlyList<Point> points, int steps, float length) =>
        Sample(points, steps, length, static place => place.position);

    /// <summary>As <see cref="Explode"/>, on a curve through the points.</summary>
    public static List<Vector3> SmoothExplode(IReadOnlyList<Point> points, int steps, float length) =>
        Sample(points, steps, length, static place => place.smoothPosition);

    /// <summary>Towards the next point; at the end, away from the one before.</summary>
    internal static Vector3 GetDirection(Vector3? before, Vector3 at, Vector3? after) => (after - at ?? at - before ?? default).Normalized;

    internal static void Link(IReadOnlyList<Point> points, bool isClosed)
    {
        for (int i = 0; i < points.Count; i++)
            points[i].UpdateLinked(
                i > 0 || isClosed ? points.GetRepeat(i - 1) : null,
                i < points.Count - 1 || isClosed ? points.GetRepeat(i + 1) : null);
    }

    private static List<Vector3> Sample(IReadOnlyList<Point> points, int steps, float length, Func<Interpolation, Vector3> read)
    {
        List<Vector3> positions = [];
        for (int i = 0; i < steps; i++)
            if (Interpolate(points, length * i / Math.Max(steps - 1, 1)) is { } place) positions.Add(read(place));
        return positions;
    }
}
