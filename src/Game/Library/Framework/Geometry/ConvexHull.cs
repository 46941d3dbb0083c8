using Engine;

/// <summary>The tightest fence around points on the ground; heights don't matter.</summary>
public static class ConvexHull
{
    /// <summary>Which way the path over three points turns: 0 straight on, 1 or 2 to one side or the other.</summary>
    public static int Orientation(Vector3 p, Vector3 q, Vector3 r)
    {
        float turn = (q.Z - p.Z) * (r.X - q.X) - (q.X - p.X) * (r.Z - q.Z);
        return turn == 0 ? 0 : turn > 0 ? 1 : 2;
    }

    /// <summary>The corners in walking order from the leftmost one; null for fewer than three points.</summary>
    public static List<Vector3>? Compute(Vector3[] points)
    {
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
        }
        // Points that stand on each other can lead past the start.
        while (at != start && hull.Count < points.Length);
        return hull;
    }
}
