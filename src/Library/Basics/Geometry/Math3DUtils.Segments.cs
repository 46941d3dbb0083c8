using Engine;

namespace KZRA.Core;

/// <summary>Geometry in space.</summary>
public static partial class Math3DUtils
{
    /// <summary>The part of a vector that runs along another; never backwards.</summary>
    public static Vector3 ProjectForward(Vector3 baseVec, Vector3 projectOn)
    {
        Vector3 along = projectOn.Normalized;
        return along * MathF.Max(Vector3.Dot(baseVec, along), 0);
    }

    public static Vector3 ProjectPointOnLine(Vector3 point, Vector3 linePoint, Vector3 lineDir) =>
        linePoint + Vector3.Project(point - linePoint, lineDir);

    /// <summary>The way from the point to the line.</summary>
    public static Vector3 PointToLine(Vector3 point, Vector3 linePoint, Vector3 lineDir) =>
        ProjectPointOnLine(point, linePoint, lineDir) - point;

    /// <summary>Where two segments come closest, if both their lines do so within them; parallel ones never do.</summary>
    public static bool SegmentsApproxIntersect(Vector3 pa1, Vector3 pa2, Vector3 pb1, Vector3 pb2, out Vector3 intersect)
    {
        Vector3 u = pa2 - pa1, v = pb2 - pb1, w = pa1 - pb1;
        float uu = u.LengthSquared, uv = Vector3.Dot(u, v), vv = v.LengthSquared, uw = Vector3.Dot(u, w), vw = Vector3.Dot(v, w);
        float parallel = uu * vv - uv * uv;
        intersect = default;
        if (parallel == 0) return false;
        float s = (uv * vw - uw * vv) / parallel, t = (uu * vw - uw * uv) / parallel;
        if (s is < 0 or > 1 || t is < 0 or > 1) return false;
        intersect = (pa1 + u * s + pb1 + v * t) / 2;
        return true;
    }

    /// <summary>The squared distance of two segments, and the fractions at which they are closest.</summary>
    public static float SegmentsShortestPath(Vector3 s1a, Vector3 s1b, Vector3 s2a, Vector3 s2b, out float r1, out float r2)
    {
        Vector3 u = s1b - s1a, v = s2b - s2a, w = s1a - s2a;
        float uu = u.LengthSquared, uv = Vector3.Dot(u, v), vv = v.LengthSquared, uw = Vector3.Dot(u, w), vw = Vector3.Dot(v, w);

        // The closest point of the first line, the one of the second that belongs to it; beyond an end, the first gives way.
        r1 = Fraction(uv * vw - vv * uw, uu * vv - uv * uv);
        float along = uv * r1 + vw;
        r2 = Fraction(along, vv);
        if (along < 0 || along > vv || vv == 0) r1 = Fraction(uv * r2 - uw, uu);
        return (w + u * r1 - v * r2).LengthSquared;

        static float Fraction(float part, float whole) => whole <= 0 ? 0 : Math.Clamp(part / whole, 0, 1);
    }

    /// <summary>The point's place on the line of a segment; false if that lies beyond the ends.</summary>
    public static bool ProjectPointOnSegment(Vector3 point, Vector3 sA, Vector3 sB, out Vector3 proj, out float factor)
    {
        Vector3 way = sB - sA;
        factor = way.LengthSquared <= Vector3.EqualBelow ? 0 : Vector3.Dot(point - sA, way) / way.LengthSquared;
        proj = sA + way * factor;
        return factor is >= 0 and <= 1;
    }

    public static Vector3 ClosestPointOnSegment(Vector3 point, Vector3 sA, Vector3 sB, out float factor)
    {
        if (ProjectPointOnSegment(point, sA, sB, out Vector3 closest, out factor)) return closest;
        factor = Math.Clamp(factor, 0, 1);
        return factor == 0 ? sA : sB;
    }

    /// <summary>The closest point of a path, and its segment. False, and the position itself, for less than two points.</summary>
    public static bool ProjectPointOnPath(
        Vector3 position, IEnumerable<Vector3> points,
        out Vector3 projected, out float distanceSquared, out int point1Index, out float factorToPoint2)
    {
        projected = position;
        distanceSquared = factorToPoint2 = point1Index = -1;
        int index = -1;
        Vector3 previous = default;
        foreach (Vector3 point in points)
        {
            if (index >= 0)
            {
                Vector3 closest = ClosestPointOnSegment(position, previous, point, out float factor);
                float squared = (closest - position).LengthSquared;
                if (point1Index < 0 || squared < distanceSquared)
                    (projected, distanceSquared, point1Index, factorToPoint2) = (closest, squared, index, factor);
            }
            previous = point;
            index++;
        }
        return point1Index >= 0;
    }

    /// <summary>The closest point on all segments that a function names for some objects. False without segments.</summary>
    public static bool GetNearestPositionOnSegments<T>(
        Vector3 from, IEnumerable<T>? objects, Func<T, IEnumerable<(T, T)>>? segmentFunc, Func<T, Vector3>? posFunc,
        out Vector3 pos, out (T?, T?) segment, out float factor)
    {
        pos = default;
        segment = default;
        factor = -1;
        if (objects == null || segmentFunc == null || posFunc == null) return false;
        float nearest = float.PositiveInfinity;
        foreach (T item in objects)
        {
            foreach ((T, T) candidate in segmentFunc(item))
            {
                Vector3 closest = ClosestPointOnSegment(from, posFunc(candidate.Item1), posFunc(candidate.Item2), out float at);
                float squared = (closest - from).LengthSquared;
                if (squared > nearest) continue;
                nearest = squared;
                (pos, segment, factor) = (closest, candidate, at);
            }
        }
        return factor >= 0;
    }

    /// <summary>A smooth way from p1 to p2; p0 and p3 are the points before and after.</summary>
    public static Vector3 GetCatmullRomPosition(float t, Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3) =>
        0.5f * (2 * p1 + (p2 - p0) * t + (2 * p0 - 5 * p1 + 4 * p2 - p3) * (t * t) + (3 * p1 - p0 - 3 * p2 + p3) * (t * t * t));
}
