namespace Engine;

/// <summary>Closed outlines in the plane.</summary>
internal static class Outline
{
    /// <summary>Positive if the corners run counter-clockwise.</summary>
    public static float Area(IReadOnlyList<Vector2> corners)
    {
        float twice = 0;
        for (int i = 0; i < corners.Count; i++) twice += Cross(corners[i], corners[(i + 1) % corners.Count]);
        return twice / 2;
    }

    /// <summary>The counter-clockwise outline whose sides all moved inwards.</summary>
    public static Vector2[] Inset(IReadOnlyList<Vector2> corners, float by)
    {
        Vector2[] inner = new Vector2[corners.Count];
        for (int i = 0; i < inner.Length; i++)
        {
            Vector2 before = Inwards(corners[(i + inner.Length - 1) % inner.Length], corners[i]);
            Vector2 after = Inwards(corners[i], corners[(i + 1) % inner.Length]);
            Vector2 between = (before + after).Normalized;
            // Sharp corners would fly far off.
            inner[i] = corners[i] + between * (by / MathF.Max(Vector2.Dot(between, before), 0.35f));
        }
        return inner;
    }

    /// <summary>Cuts a counter-clockwise outline without holes into triangles; three corners each.</summary>
    public static List<int> Triangles(IReadOnlyList<Vector2> corners)
    {
        List<int> left = [.. Enumerable.Range(0, corners.Count)], triangles = [];
        while (left.Count > 3)
        {
            int ear = 0;
            while (ear < left.Count && !IsEar(corners, left, ear)) ear++;
            // An outline that crosses itself has no ear left.
            if (ear == left.Count) break;
            triangles.AddRange([left[(ear + left.Count - 1) % left.Count], left[ear], left[(ear + 1) % left.Count]]);
            left.RemoveAt(ear);
        }
        if (left.Count == 3) triangles.AddRange(left);
        return triangles;
    }

    private static bool IsEar(IReadOnlyList<Vector2> corners, List<int> left, int at)
    {
        int before = left[(at + left.Count - 1) % left.Count], after = left[(at + 1) % left.Count];
        Vector2 a = corners[before], b = corners[left[at]], c = corners[after];
        if (Cross(b - a, c - b) <= 0) return false;
        foreach (int other in left)
        {
            if (other == before || other == left[at] || other == after) continue;
            Vector2 p = corners[other];
            if (Cross(b - a, p - a) >= 0 && Cross(c - b, p - b) >= 0 && Cross(a - c, p - c) >= 0) return false;
        }
        return true;
    }

    private static Vector2 Inwards(Vector2 from, Vector2 to) => new Vector2(from.Y - to.Y, to.X - from.X).Normalized;

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
