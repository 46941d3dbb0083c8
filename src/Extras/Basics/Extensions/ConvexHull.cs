using Engine;

/// <summary>The outline around points on the ground; their height does not count.</summary>
public static class ConvexHull
{
    /// <summary>0 if the three lie on a line, 1 or 2 for the two ways to turn.</summary>
    public static int Orientation(Vector3 p, Vector3 q, Vector3 r)
    {
        float value = (q.Z - p.Z) * (r.X - q.X) - (q.X - p.X) * (r.Z - q.Z);
        return value == 0 ? 0 : value > 0 ? 1 : 2;
    }

    /// <summary>Walks around from the leftmost point. Null for fewer than three places.</summary>
    public static List<Vector3>? Compute(Vector3[] points)
    {
        // The walk would not get away from a place that is there twice.
        points = [.. points.DistinctBy(static point => (point.X, point.Z))];
        if (points.Length < 3) return null;
        int start = 0;
        for (int i = 1; i < points.Length; i++)
            if (points[i].X < points[start].X) start = i;

        List<Vector3> hull = [];
        int at = start;
        do
        {
            hull.Add(points[at]);
            int next = (at + 1) % points.Length;
            for (int i = 0; i < points.Length; i++)
                if (Orientation(points[at], points[i], points[next]) == 2) next = i;
            at = next;
        } while (at != start && hull.Count < points.Length);
        return hull;
    }
}
