using Engine;

namespace KZRA.Core;

public static partial class MathExtensions
{
    // Each corner is joined to the three that differ from it in one direction.
    private static readonly (int From, int To)[] BoxEdges =
        [(0, 1), (0, 2), (0, 4), (3, 1), (3, 2), (3, 7), (6, 2), (6, 4), (6, 7), (5, 1), (5, 4), (5, 7)];

    // Whole cells

    /// <summary>Grows the box itself until it holds the point.</summary>
    public static void Encapsulate(this ref BoxInt b, Vector3Int v) =>
        b = BoxInt.Between(Vector3Int.Min(b.Min, v), Vector3Int.Max(b.Max, v));

    /// <summary>Moves every face outwards.</summary>
    public static BoxInt Grown(this BoxInt b, int i) => b.Grown(new Vector3Int(i, i, i));

    public static BoxInt Grown(this BoxInt b, Vector3Int i) => BoxInt.Between(b.Min - i, b.Max + i);

    /// <inheritdoc cref="GetCorners(Box)"/>
    public static IEnumerable<Vector3Int> GetCorners(this BoxInt b)
    {
        for (int k = 0; k < 8; k++)
            yield return new((k & 4) != 0 ? b.Max.X : b.Min.X, (k & 2) != 0 ? b.Max.Y : b.Min.Y, (k & 1) != 0 ? b.Max.Z : b.Min.Z);
    }

    // Any boxes

    /// <summary>Moves every face outwards.</summary>
    public static Box Grown(this Box bounds, float h) => bounds.Grown(Vector3.One * h);

    public static Box Grown(this Box bounds, Vector3 half) => bounds with { Extents = bounds.Extents + half };

    public static Box Offset(this Box bounds, Vector3 v) => bounds with { Center = bounds.Center + v };

    /// <summary>The part between two points given as fractions of the box.</summary>
    public static Box Extract(this Box bounds, Vector3 from, Vector3 to, bool clamped) => clamped
        ? Box.Between(bounds.InnerLerp(from.X, from.Y, from.Z), bounds.InnerLerp(to.X, to.Y, to.Z))
        : Box.Between(bounds.InnerLerpUnclamped(from.X, from.Y, from.Z), bounds.InnerLerpUnclamped(to.X, to.Y, to.Z));

    /// <summary>The box as it is seen from the front.</summary>
    public static Rect AsRect(this Box bound) => new((Vector2)bound.Min, (Vector2)bound.Size);

    /// <summary>Seen from above.</summary>
    public static Rect AsRectTopDown(this Box bound) => new(bound.Min.ToTopdown(), bound.Size.ToTopdown());

    /// <summary>The point at fractions of the box, each within 0 and 1.</summary>
    public static Vector3 InnerLerp(this Box r, float x, float y, float z) =>
        r.InnerLerpUnclamped(Math.Clamp(x, 0, 1), Math.Clamp(y, 0, 1), Math.Clamp(z, 0, 1));

    public static Vector3 InnerLerpUnclamped(this Box r, float x, float y, float z) => r.Min + r.Size.Mult(x, y, z);

    /// <summary>The fractions of the box at which a point lies. Only when clamped does a flat box have an answer.</summary>
    public static Vector3 InnerInverseLerp(this Box r, Vector3 pos, bool clamped = false)
    {
        Vector3 min = r.Min, max = r.Max;
        return clamped
            ? new(
                MathUtils.Map(min.X, max.X, pos.X, 0, 1),
                MathUtils.Map(min.Y, max.Y, pos.Y, 0, 1),
                MathUtils.Map(min.Z, max.Z, pos.Z, 0, 1))
            : new(
                MathUtils.InverseLerpUnclamped(min.X, max.X, pos.X),
                MathUtils.InverseLerpUnclamped(min.Y, max.Y, pos.Y),
                MathUtils.InverseLerpUnclamped(min.Z, max.Z, pos.Z));
    }

    public static Vector3 RandomPosition(this Box r) => r.InnerLerp(GameRandom.Value, GameRandom.Value, GameRandom.Value);

    public static Vector3 Clamp(this Box b, Vector3 v) => v.Clamp(b.Min, b.Max);

    public static bool Contains(this Box b, Box another) => b.Contains(another.Min) && b.Contains(another.Max);

    /// <summary>The box along the world's axes around one in the space of a transform.</summary>
    public static Box ToEnvelopedWorld(this Box bounds, Transform transform) => bounds.Mapped(transform.ToWorld);

    public static Box ToEnvelopedLocal(this Box bounds, Transform transform) => bounds.Mapped(transform.FromWorld);

    /// <summary>How far a ray that starts inside runs before it leaves the box; false if it starts outside.</summary>
    public static bool IntersectRayFromInside(this Box b, Ray ray, out float dist)
    {
        dist = 0;
        if (!b.Contains(ray.Origin)) return false;
        float nearest = float.PositiveInfinity;
        for (int axis = 0; axis < 3; axis++)
        {
            float along = ray.Direction[axis];
            if (along != 0) nearest = MathF.Min(nearest, ((along > 0 ? b.Max : b.Min)[axis] - ray.Origin[axis]) / along);
        }
        if (float.IsFinite(nearest)) dist = nearest;
        return true;
    }

    /// <summary>The planes of the left, back, bottom, right, front and top face.</summary>
    public static IEnumerable<Plane> GetPlanes(this Box b, bool normalsInside = false)
    {
        float side = normalsInside ? -1 : 1;
        yield return new(Vector3.Left * side, b.Min);
        yield return new(Vector3.Back * side, b.Min);
        yield return new(Vector3.Down * side, b.Min);
        yield return new(Vector3.Right * side, b.Max);
        yield return new(Vector3.Forward * side, b.Max);
        yield return new(Vector3.Up * side, b.Max);
    }

    /// <summary>From the lowest coordinates to the highest: z changes first, then y, then x.</summary>
    public static IEnumerable<Vector3> GetCorners(this Box b)
    {
        for (int k = 0; k < 8; k++) yield return Corner(b, k);
    }

    public static IEnumerable<(Vector3 From, Vector3 To)> GetEdges(this Box b)
    {
        foreach ((int from, int to) in BoxEdges) yield return (Corner(b, from), Corner(b, to));
    }

    private static Vector3 Corner(Box b, int k) =>
        b.Center + b.Extents.Mult((k & 4) != 0 ? 1 : -1, (k & 2) != 0 ? 1 : -1, (k & 1) != 0 ? 1 : -1);

    /// <summary>The distance from a point inside to the nearest face.</summary>
    public static float InsideDistance(this Box b, Vector3 pos)
    {
        Vector3 near = Vector3.Min((pos - b.Min).Abs(), (pos - b.Max).Abs());
        return MathF.Min(near.X, MathF.Min(near.Y, near.Z));
    }
}
