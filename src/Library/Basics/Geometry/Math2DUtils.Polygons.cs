using Engine;

namespace KZRA.Core;

public static partial class Math2DUtils
{
    /// <summary>The points where a segment crosses the edges; one at a corner comes once for each of its edges.</summary>
    public static IEnumerable<Vector2> SegmentPolyIntersect(Vector2 sa, Vector2 sb, IReadOnlyList<Vector2> poly)
    {
        if (poly.Count < 2) yield break;
        for (int i = 0; i < poly.Count; i++)
            if (SegmentsIntersect(sa, sb, poly[i], poly.GetRepeat(i - 1), out Vector2? crossing, out _)) yield return crossing!.Value;
    }

    public static bool IsPointInTriangle(Vector2 pt, Vector2 v1, Vector2 v2, Vector2 v3)
    {
        bool isRight = IsRightOf(pt, v1, v2);
        return isRight == IsRightOf(pt, v2, v3) && isRight == IsRightOf(pt, v3, v1);

        static bool IsRightOf(Vector2 p, Vector2 a, Vector2 b) => Cross(p - b, a - b) < 0;
    }

    /// <summary>Two corners are a segment, one is a point.</summary>
    public static bool IsPointInPoly(Vector2 p, IReadOnlyList<Vector2>? poly, bool preBoundsCheck = false)
    {
        if (poly == null || poly.Count == 0) return false;
        if (poly.Count <= 2) return IsPointOnSegment(p, poly[0], poly[^1]);
        if (preBoundsCheck && !GetVectorsRect(poly).Contains(p)) return false;

        // Inside, a way to the right crosses the outline an odd number of times.
        bool isInside = false;
        Vector2 previous = poly[^1];
        for (int i = 0; i < poly.Count; i++)
        {
            Vector2 corner = poly[i];
            if (p.Y < previous.Y != p.Y < corner.Y
                && p.X < corner.X + (p.Y - corner.Y) * (previous.X - corner.X) / (previous.Y - corner.Y)) isInside = !isInside;
            previous = corner;
        }
        return isInside;
    }

    /// <summary>Whether the points go round clockwise; true for a polygon without an area, too.</summary>
    public static bool IsPolyClockwise(IReadOnlyList<Vector2> vs)
    {
        if (vs.Count < 3) return false;
        float doubleArea = 0;
        for (int i = 0; i < vs.Count; i++)
        {
            Vector2 corner = vs[i], previous = vs.GetRepeat(i - 1);
            doubleArea += (corner.X - previous.X) * (previous.Y + corner.Y);
        }
        return doubleArea >= 0;
    }

    /// <summary>For each corner the way that moves both its edges outwards by 1.</summary>
    public static List<Vector2> GetPolyOutwards(IReadOnlyList<Vector2> vs)
    {
        float side = IsPolyClockwise(vs) ? 1 : -1;
        List<Vector2> outwards = new(vs.Count);
        for (int i = 0; i < vs.Count; i++)
        {
            Vector2 next = (vs.GetRepeat(i + 1) - vs[i]).Normalized, previous = (vs[i] - vs.GetRepeat(i - 1)).Normalized;
            // The sharper the corner, the farther it moves.
            float sine = MathF.Sin(float.DegreesToRadians((180 - Vector3.Angle(next, previous)) / 2));
            outwards.Add(LeftOf((next + previous).Normalized) * (sine == 0 ? side : side / sine));
        }
        return outwards;
    }

    /// <summary>The outline of a line with a thickness.</summary>
    public static IReadOnlyList<Vector2> ExpandPolyline(IReadOnlyList<Vector2> vs, float thicknessHalf)
    {
        int last = vs.Count - 1;
        if (last < 1) return vs;
        List<Vector2> outwards = GetPolyOutwards(vs);
        // The ends are not corners: they are cut straight, on the same side as their neighbours.
        outwards[0] = LeftOf((vs[0] - vs[1]).Normalized);
        outwards[last] = LeftOf((vs[last - 1] - vs[last]).Normalized);
        if (Vector2.Dot(outwards[0], outwards[1]) < 0) outwards[0] = -outwards[0];
        if (Vector2.Dot(outwards[last], outwards[last - 1]) < 0) outwards[last] = -outwards[last];

        List<Vector2> outline = new(vs.Count * 2);
        for (int i = 0; i <= last; i++) outline.Add(vs[i] + outwards[i] * thicknessHalf);
        for (int i = last; i >= 0; i--) outline.Add(vs[i] - outwards[i] * thicknessHalf);
        return outline;
    }

    private static Vector2 LeftOf(Vector2 direction) => new(-direction.Y, direction.X);

    /// <summary>Cuts off the small loops where an edge crosses the one after the next.</summary>
    public static IReadOnlyList<Vector2> RemovePolygonIntersections(IReadOnlyList<Vector2> poly)
    {
        if (poly.Count < 4) return poly;
        List<Vector2> corners = [.. poly];
        for (int i = 0; i < corners.Count && corners.Count > 3; i++)
        {
            int next = (i + 1) % corners.Count;
            Vector2 before = corners.GetRepeat(i - 1), afterNext = corners.GetRepeat(i + 2);
            if (!SegmentsIntersect(corners[i], before, corners[next], afterNext, out Vector2? crossing, out _)) continue;
            if (crossing == corners[next]) continue;
            corners[i] = crossing!.Value;
            corners.RemoveAt(next);
            // All corners may have new neighbours now.
            i = -1;
        }
        return corners;
    }

    /// <summary>The area that a rectangle sweeps over while it moves, clockwise from its lower left corner.</summary>
    public static List<Vector2> RectOffsetIntoPolygon(Rect rect, Vector2 off)
    {
        if (off.X < 0)
        {
            rect = rect.Offset(off);
            off = -off;
        }
        Rect moved = rect.Offset(off);
        if (off.X == 0 || off.Y == 0) return [.. rect.Union(moved).GetCorners()];
        Vector2[] from = rect.GetCorners(), to = moved.GetCorners();
        return off.Y > 0 ? [from[0], from[1], to[1], to[2], to[3], from[3]] : [from[0], from[1], from[2], to[2], to[3], to[0]];
    }
}
