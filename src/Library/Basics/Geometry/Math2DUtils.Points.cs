/*
 * Folds points into their bounding rectangle or their mean; IsPointInPoly uses the rectangle to
 * reject far points before it walks the outline.
 */
using Engine;

namespace KZRA.Core;

public static partial class Math2DUtils
{
    /// <summary>The rectangle around all points; empty at the origin without any.</summary>
    public static Rect GetVectorsRect(IEnumerable<Vector2> vs)
    {
        Vector2? min = null, max = null;
        foreach (Vector2 v in vs)
        {
            // The first point stands in for the missing bound, so the origin never widens a
            // rectangle that lies away from it.
            min = Vector2.Min(min ?? v, v);
            max = Vector2.Max(max ?? v, v);
        }
        return Rect.Between(min ?? default, max ?? default);
    }

    public static Rect GetVectorsRect(Vector2 v1, Vector2 v2, Vector2 v3) =>
        Rect.Between(Vector2.Min(v1, Vector2.Min(v2, v3)), Vector2.Max(v1, Vector2.Max(v2, v3)));

    /// <summary>
    /// Null counts as an empty list and ends as the rectangle at the origin.
    /// </summary>
    public static Rect GetVectorsRect(IReadOnlyList<Vector2Int>? vecs) => GetVectorsRect((vecs ?? []).Select(v => (Vector2)v));

    public static Vector2 AverageVectors(IReadOnlyList<Vector2>? vs)
    {
        if (vs == null || vs.Count == 0) return default;
        Vector2 sum = default;
        for (int i = 0; i < vs.Count; i++) sum += vs[i];
        return sum / vs.Count;
    }
}
