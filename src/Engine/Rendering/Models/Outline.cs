namespace Engine;

/// <summary>Closed outlines in the plane.</summary>
public static class Outline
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

    /// <summary>
    /// One counter-clockwise outline around an area with holes: narrow cuts lead to each hole and back, so some corners come
    /// twice.
    /// </summary>
    public static List<Vector2> Join(IReadOnlyList<Vector2> rim, IEnumerable<IReadOnlyList<Vector2>> holes)
    {
        List<Vector2> joined = Turned(rim, counterClockwise: true);
        List<List<Vector2>> left = [.. holes.Select(static hole => Turned(hole, counterClockwise: false))];
        while (left.Count > 0)
        {
            // The shortest cut touches no other hole on its way.
            var cuts = from hole in left
                from at in Enumerable.Range(0, joined.Count)
                from start in Enumerable.Range(0, hole.Count)
                orderby (joined[at] - hole[start]).LengthSquared
                select (Hole: hole, At: at, Start: start);
            var cut = cuts.First(c => !left.Append(joined).Any(outline => Crosses(joined[c.At], c.Hole[c.Start], outline)));
            joined.InsertRange(cut.At + 1, [.. cut.Hole[cut.Start..], .. cut.Hole[..(cut.Start + 1)], joined[cut.At]]);
            left.Remove(cut.Hole);
        }
        return joined;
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
            Vector2 p = corners[other];
            // Where a cut leads to a hole, others stand in the same place.
            if (p == a || p == b || p == c) continue;
            if (Cross(b - a, p - a) >= 0 && Cross(c - b, p - b) >= 0 && Cross(a - c, p - c) >= 0) return false;
        }
        return true;
    }

    private static List<Vector2> Turned(IReadOnlyList<Vector2> corners, bool counterClockwise) =>
        [.. Area(corners) > 0 == counterClockwise ? corners : corners.Reverse()];

    private static bool Crosses(Vector2 from, Vector2 to, List<Vector2> outline)
    {
        for (int i = 0; i < outline.Count; i++)
        {
            Vector2 a = outline[i], b = outline[(i + 1) % outline.Count];
            if (AreApart(a, b, from, to) && AreApart(from, to, a, b)) return true;
        }
        return false;
    }

    /// <summary>Two points lie on different sides of a line.</summary>
    private static bool AreApart(Vector2 one, Vector2 other, Vector2 from, Vector2 to) =>
        Cross(to - from, one - from) * Cross(to - from, other - from) < 0;

    private static Vector2 Inwards(Vector2 from, Vector2 to) => new Vector2(from.Y - to.Y, to.X - from.X).Normalized;

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
