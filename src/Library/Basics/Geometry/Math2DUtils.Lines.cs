using Engine;

namespace KZRA.Core;

/// <summary>Geometry in the plane. A polygon is the list of its corners and closes itself.</summary>
public static partial class Math2DUtils
{
    /// <summary>The squared distance; 0 for a point within the rectangle.</summary>
    public static float PointToRectSquared(Vector2 point, Rect r) => (r.Clamp(point) - point).LengthSquared;

    public static float PointToLineSquared(Vector2 point, Vector2 lp, Vector2 ld) =>
        (ClosestPointOnLine(point, lp, ld) - point).LengthSquared;

    /// <summary>The line's own point if it has no direction.</summary>
    public static Vector2 ClosestPointOnLine(Vector2 p, Vector2 lp, Vector2 ld) =>
        ld.LengthSquared == 0 ? lp : lp + ld * (Vector2.Dot(p - lp, ld) / ld.LengthSquared);

    public static float PointToSegmentSquared(Vector2 point, Vector2 sa, Vector2 sb) =>
        (ClosestPointOnSegment(point, sa, sb) - point).LengthSquared;

    public static Vector2 ClosestPointOnSegment(Vector2 p, Vector2 sa, Vector2 sb)
    {
        if (sa == sb) return sa;
        Vector2 way = sb - sa;
        float fraction = Vector2.Dot(p - sa, way) / way.LengthSquared;
        return fraction <= 0 ? sa : fraction >= 1 ? sb : sa + way * fraction;
    }

    public static float SegmentToSegmentSquared(Vector2 s1a, Vector2 s1b, Vector2 s2a, Vector2 s2b)
    {
        if (SegmentsIntersect(s1a, s1b, s2a, s2b, out _, out _)) return 0;
        float fromFirst = MathF.Min(PointToSegmentSquared(s1a, s2a, s2b), PointToSegmentSquared(s1b, s2a, s2b));
        float fromSecond = MathF.Min(PointToSegmentSquared(s2a, s1a, s1b), PointToSegmentSquared(s2b, s1a, s1b));
        return MathF.Min(fromFirst, fromSecond);
    }

    /// <summary>Where two lines cross. Parallel ones never do; they overlap if they are the same line.</summary>
    public static bool LinesIntersect(Vector2 p1, Vector2 d1, Vector2 p2, Vector2 d2, out Vector2? intersect, out bool overlap) =>
        Cross(p1, d1, p2, d2, out _, out _, out intersect, out overlap);

    /// <summary>Where two segments cross. They overlap if they lie on the same line, even apart from each other.</summary>
    public static bool SegmentsIntersect(Vector2 s1a, Vector2 s1b, Vector2 s2a, Vector2 s2b, out Vector2? intersect, out bool overlap)
    {
        if (Cross(s1a, s1b - s1a, s2a, s2b - s2a, out float at1, out float at2, out intersect, out overlap)
            && at1 is >= 0 and <= 1 && at2 is >= 0 and <= 1) return true;
        intersect = null;
        return false;
    }

    /// <summary>Where a line without ends crosses a segment.</summary>
    public static bool LineSegmentIntersect(Vector2 p, Vector2 d, Vector2 sa, Vector2 sb, out Vector2? intersect, out bool overlap)
    {
        if (Cross(p, d, sa, sb - sa, out _, out float at, out intersect, out overlap) && at is >= 0 and <= 1) return true;
        intersect = null;
        return false;
    }

    /// <summary>Also tells how far along each direction the point lies.</summary>
    private static bool Cross(
        Vector2 p1, Vector2 d1, Vector2 p2, Vector2 d2, out float at1, out float at2, out Vector2? intersect, out bool overlap)
    {
        Vector2 apart = p2 - p1;
        float slant = Cross(d1, d2);
        if (slant == 0)
        {
            at1 = at2 = 0;
            intersect = null;
            overlap = apart == Vector2.Zero || Cross(apart, d1) == 0 && Cross(apart, d2) == 0;
            return false;
        }
        at1 = Cross(apart, d2) / slant;
        at2 = Cross(apart, d1) / slant;
        intersect = p1 + d1 * at1;
        overlap = false;
        return true;
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// <summary>Where two circles meet. Both points are the same if they only touch.</summary>
    public static bool CircleIntersect(
        Vector2 p1, float r1, Vector2 p2, float r2, out int intersectCount, out Vector2 intersect1, out Vector2 intersect2)
    {
        intersectCount = 0;
        intersect1 = intersect2 = default;
        Vector2 apart = p2 - p1;
        float squared = apart.LengthSquared, reach = r1 + r2;
        if (p1 == p2 || squared > reach * reach || squared < (r1 - r2) * (r1 - r2)) return false;

        float distance = MathF.Sqrt(squared);
        Vector2 towards = apart / distance;
        if (squared == reach * reach)
        {
            intersectCount = 1;
            intersect1 = intersect2 = p1 + towards * r1;
            return true;
        }
        float along = (r1 * r1 + squared - r2 * r2) / (2 * distance);
        Vector2 aside = new Vector2(-towards.Y, towards.X) * MathF.Sqrt(MathF.Max(r1 * r1 - along * along, 0));
        intersectCount = 2;
        intersect1 = p1 + towards * along + aside;
        intersect2 = p1 + towards * along - aside;
        return true;
    }

    /// <summary>Whether a point lies in the rectangle around a segment, edges included.</summary>
    public static bool IsPointInSegmentRect(Vector2 p, Vector2 sa, Vector2 sb) =>
        p.X >= MathF.Min(sa.X, sb.X) && p.X <= MathF.Max(sa.X, sb.X) && p.Y >= MathF.Min(sa.Y, sb.Y) && p.Y <= MathF.Max(sa.Y, sb.Y);

    public static bool IsPointOnSegment(Vector2 p, Vector2 sa, Vector2 sb) =>
        PointToSegmentSquared(p, sa, sb) < MathF.Max(Vector3.EqualBelow, (sb - sa).LengthSquared * 1e-12f);

    public static bool AreParallel(Vector2 d1, Vector2 d2) => Cross(d1, d2) == 0;

    /// <summary>
    /// Coarser than exact: directions count as parallel if the second ends in the cell that the first one leads to. The
    /// outlines of pixel shapes are smoothed by it.
    /// </summary>
    public static bool AreParallel(Vector2Int d1, Vector2Int d2)
    {
        if (d1.X != 0) return d2.Y == d1.Y * d2.X / d1.X;
        return d2.X == 0 && (d1.Y == d2.Y || d1.Y != 0 && d2.Y != 0);
    }
}
