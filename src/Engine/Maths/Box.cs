/*
 * Boxes along the axes: Box holds a centre and half sizes in floats, BoxInt a corner and a size in
 * whole cells. Corners given as min and max pass through Between, which turns them into centre and
 * half size, so growing a box or gathering points works on corners and converts back. The tests
 * against points, boxes and rays take Extents as not negative.
 */
namespace Engine;

/// <summary>A box along the axes, from its centre and half its size.</summary>
public record struct Box(Vector3 Center, Vector3 Extents)
{
    public Vector3 Center = Center;
    public Vector3 Extents = Extents;

    public static Box Between(Vector3 min, Vector3 max) => new((min + max) / 2, (max - min) / 2);

    /// <summary>Empty if there are no points.</summary>
    public static Box Around(ReadOnlySpan<Vector3> points)
    {
        // The default box has no size and sits at the origin, so Contains still answers true for
        // the origin itself.
        if (points.IsEmpty) return default;
        Vector3 min = points[0], max = min;
        foreach (Vector3 point in points) (min, max) = (Vector3.Min(min, point), Vector3.Max(max, point));
        return Between(min, max);
    }

    public Vector3 Size { readonly get => Extents * 2; set => Extents = value / 2; }
    public readonly Vector3 Min => Center - Extents;
    public readonly Vector3 Max => Center + Extents;

    public readonly Box Including(Vector3 point) => Between(Vector3.Min(Min, point), Vector3.Max(Max, point));
    public readonly Box Including(Box other) => Between(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    public readonly bool Contains(Vector3 p) =>
        MathF.Abs(p.X - Center.X) <= Extents.X && MathF.Abs(p.Y - Center.Y) <= Extents.Y && MathF.Abs(p.Z - Center.Z) <= Extents.Z;

    public readonly bool Overlaps(Box other)
    {
        Vector3 apart = Center - other.Center, reach = Extents + other.Extents;
        return MathF.Abs(apart.X) <= reach.X && MathF.Abs(apart.Y) <= reach.Y && MathF.Abs(apart.Z) <= reach.Z;
    }

    public readonly Vector3 ClosestPoint(Vector3 to) => Vector3.Max(Min, Vector3.Min(Max, to));

    /// <summary>The box along the axes around this one after a mapping.</summary>
    public readonly Box Mapped(in Matrix4 by)
    {
        // Each axis is scaled by its half size, and summing the absolute parts gives the farthest
        // reach of a corner. Extents (1, 1, 0) turned 45 degrees about z reach about 1.41 in x and
        // y.
        Vector3 x = by.AxisX * Extents.X, y = by.AxisY * Extents.Y, z = by.AxisZ * Extents.Z;
        return new(by.Point(Center), new(
            MathF.Abs(x.X) + MathF.Abs(y.X) + MathF.Abs(z.X),
            MathF.Abs(x.Y) + MathF.Abs(y.Y) + MathF.Abs(z.Y),
            MathF.Abs(x.Z) + MathF.Abs(y.Z) + MathF.Abs(z.Z)));
    }

    /// <summary>Where a ray enters, or its start if that lies inside.</summary>
    public readonly bool Hit(Ray ray, out float distance)
    {
        // Starting near at 0 cuts off what lies behind the origin.
        float near = 0, far = float.PositiveInfinity;
        distance = 0;
        for (int axis = 0; axis < 3; axis++)
        {
            float from = Min[axis] - ray.Origin[axis], to = Max[axis] - ray.Origin[axis], along = ray.Direction[axis];
            // A ray almost parallel to these two faces would divide by nearly zero; it misses
            // unless its origin lies between them.
            if (MathF.Abs(along) < 1e-12f)
            {
                if (from > 0 || to < 0) return false;
                continue;
            }
            (from, to) = along > 0 ? (from / along, to / along) : (to / along, from / along);
            near = MathF.Max(near, from);
            far = MathF.Min(far, to);
        }
        distance = near;
        return near <= far;
    }
}

/// <summary>A box of whole cells.</summary>
public record struct BoxInt(Vector3Int Position, Vector3Int Size)
{
    public static BoxInt Between(Vector3Int min, Vector3Int max) => new(min, max - min);

    /// <summary>
    /// Size may be negative: Position 5 with Size -3 spans 2 to 5.
    /// </summary>
    public readonly Vector3Int Min => Vector3Int.Min(Position, Position + Size);
    public readonly Vector3Int Max => Vector3Int.Max(Position, Position + Size);
    public readonly Vector3 Center => (Vector3)Position + (Vector3)Size / 2;
}
