/*
 * Reduces points, boxes and vectors to one enclosing box or a mean, and tests or samples
 * triangles. The loops here walk their sequence once and fall back to a default value when it is
 * empty; the Vector3 bounds copy theirs and leave that case to Box.Around.
 */
using Engine;

namespace KZRA.Core;

public static partial class Math3DUtils
{
    /// <summary>Seen from above: height plays no part.</summary>
    public static bool IsPointInTriangle(Vector3 p, Vector3 t1, Vector3 t2, Vector3 t3) =>
        Math2DUtils.IsPointInTriangle(p.ToTopdown(), t1.ToTopdown(), t2.ToTopdown(), t3.ToTopdown());

    public static Vector3 RandomPointInTriangle(Vector3 a, Vector3 b, Vector3 c)
    {
        // Draws of 0.8 and 0.6 sum to 1.4, past the side from b to c, and turn into 0.2 and 0.4,
        // which lie inside.
        float toB = GameRandom.Value, toC = GameRandom.Value;
        // The other half of the parallelogram is turned onto this one.
        if (toB + toC > 1) (toB, toC) = (1 - toB, 1 - toC);
        return a + (b - a) * toB + (c - a) * toC;
    }

    public static BoxInt GetBounds(IEnumerable<Vector3Int> points)
    {
        Vector3Int? min = null, max = null;
        foreach (Vector3Int point in points)
        {
            min = Vector3Int.Min(min ?? point, point);
            max = Vector3Int.Max(max ?? point, point);
        }
        return BoxInt.Between(min ?? default, max ?? default);
    }

    public static Box GetBounds(IEnumerable<Vector3> points) => Box.Around([.. points]);

    public static Box UnionBounds(IEnumerable<Box> boxes)
    {
        Box? union = null;
        // The first box replaces the null; starting from a default box would pull the origin into
        // the union.
        foreach (Box box in boxes) union = union?.Including(box) ?? box;
        return union ?? default;
    }

    /// <summary>The box along the axes around one that is carried through both matrices.</summary>
    public static Box ApproxTransformBounds(Box bounds, in Matrix4 from, in Matrix4 to) => bounds.Mapped(to * from);

    public static Vector3 AverageVectors(IEnumerable<Vector3> vectors)
    {
        Vector3 sum = default;
        int count = 0;
        foreach (Vector3 vector in vectors)
        {
            sum += vector;
            count++;
        }
        return count == 0 ? default : sum / count;
    }
}
