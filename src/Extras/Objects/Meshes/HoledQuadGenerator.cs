using Engine;

/// <summary>Makes a flat frame: a rectangle with a hole that has round corners.</summary>
public static class HoledQuadGenerator
{
    public static void GenerateInto(Mesh mesh, InputData data)
    {
        Vector2[] outer = GetRectCorners(data.outerRect), hole = GetRectCorners(data.holeRect);
        float radius = Math.Clamp(data.holeRadius, 0, MathF.Max(0, MathF.Min(data.holeRect.Width, data.holeRect.Height) / 2));
        int perCorner = radius > 0 ? Math.Max(data.holeCornerVerts, 1) : 1;
        List<Vector3> corners = [.. from corner in outer select (Vector3)corner];
        List<int> triangles = [];
        int total = 4 * perCorner;
        for (int k = 0; k < 4; k++)
        {
            for (int j = 0; j < perCorner; j++)
            {
                corners.Add(OnArc(hole[k], k, j));
                int at = k * perCorner + j, next = 4 + (at + 1) % total;
                triangles.AddRange([4 + at, k, next]);
                if (j == perCorner - 1) triangles.AddRange([next, k, (k + 1) % 4]);
            }
        }
        mesh.Clear();
        mesh.Positions = [.. corners];
        mesh.Normals = [.. Enumerable.Repeat(Vector3.Back, corners.Count)];
        mesh.Triangles = [.. triangles];

        // A quarter turn clockwise in each corner, from below its middle on. The arcs run through the corners: they cover nothing of the hole.
        Vector2 OnArc(Vector2 corner, int k, int j)
        {
            if (perCorner == 1) return corner;
            Vector2 inwards = new(k >= 2 ? -radius : radius, k is 1 or 2 ? -radius : radius);
            float angle = float.DegreesToRadians(-90 * (k + 1 + j / (perCorner - 1f)));
            return corner + inwards + new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * inwards.Length;
        }
    }

    /// <summary>Clockwise from the lower left one.</summary>
    public static Vector2[] GetRectCorners(Rect rect) =>
        [rect.Min, new(rect.XMin, rect.YMax), rect.Max, new(rect.XMax, rect.YMin)];

    public sealed class InputData
    {
        public Rect outerRect, holeRect;
        public float holeRadius = 0.2f;

        /// <summary>How many points make a round corner.</summary>
        public int holeCornerVerts = 4;
    }
}
