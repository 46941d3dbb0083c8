namespace OstrelExtra.Points;

/// <summary>Finds places on a line of linked points.</summary>
public static class Interpolator
{
    /// <summary>Null before the start and beyond the end.</summary>
    public static I? Interpolate<P, I>(IReadOnlyList<P> points, float dist)
        where P : ALinked3DPoint<P> where I : AInterpolation<P>, new() =>
        Find(points, dist) is var (before, after, ratio) ? new() { A = before, B = after, Ratio = ratio } : null;

    /// <summary>The points around a distance, and how far it is from the one to the other. On a point, both are that one.</summary>
    internal static (P Before, P After, float Ratio)? Find<P>(IReadOnlyList<P> points, float dist) where P : ALinked3DPoint<P>
    {
        for (int i = points.Count - 1; i >= 0; i--)
        {
            P point = points[i];
            float rest = dist - point.TotalDist;
            if (rest < 0) continue;
            if (rest == 0) return (point, point, 0);
            return point.Next == null ? null : (point, point.Next, Math.Clamp(rest / point.Next.DeltaDist, 0, 1));
        }
        return null;
    }

    /// <summary>Null if there is no such point, or nothing at that distance from it.</summary>
    public static I? InterpolateFromPoint<P, I>(IReadOnlyList<P> points, int pointIndex, float distance)
        where P : ALinked3DPoint<P> where I : AInterpolation<P>, new() =>
        pointIndex >= 0 && pointIndex < points.Count ? Interpolate<P, I>(points, points[pointIndex].TotalDist + distance) : null;

    /// <summary>1.25 lies between the second and the third point. Null where a neighbour is missing.</summary>
    /// <param name="clamped">Before the first point is the first one.</param>
    public static I? InterpolateIndex<P, I>(IReadOnlyList<P> points, float index, bool clamped)
        where P : ALinked3DPoint<P> where I : AInterpolation<P>, new()
    {
        if (index < 0 && !clamped) return null;
        index = Math.Max(index, 0);
        int first = (int)index;
        return first + 1 < points.Count ? new() { A = points[first], B = points[first + 1], Ratio = index - first } : null;
    }
}
