/*
 * Small pure helpers on engine vectors, split into those in space and those in the plane. Methods
 * that answer a vector work component by component, and no method changes its caller's vector,
 * since vectors come in by value and matrices by read-only reference. Rounding in either dimension
 * runs through ToInt, which hands the work to the ToIntType given. Both vector Clamps rest on the
 * private Clamp of single numbers at the end.
 */
using Engine;
using OstrelExtra;

namespace KZRA.Core;

/// <summary>More operations on the engine's vectors, rectangles and boxes. All answer new values.</summary>
public static partial class MathExtensions
{
    public static Vector3 Position(this in Matrix4 m) => m.Translation;

    /// <summary>The lengths of the axes, never negative.</summary>
    public static Vector3 Scale(this in Matrix4 m) => new(m.AxisX.Length, m.AxisY.Length, m.AxisZ.Length);

    // In space

    public static float Average(this Vector3 v) => (v.X + v.Y + v.Z) / 3;
    /// <summary>
    /// The bound applies to the squared length, which spares a square root. A vector with a NaN
    /// component is not zero, as the comparison is then false.
    /// </summary>
    public static bool IsZero(this Vector3 v) => v.LengthSquared < Vector3.EqualBelow;
    public static Vector3 Abs(this Vector3 v) => new(MathF.Abs(v.X), MathF.Abs(v.Y), MathF.Abs(v.Z));
    /// <summary>
    /// Each component is limited on its own, the lower bound being tested first. With min 10 and
    /// max 0, a 5 becomes 10 and a 20 becomes 0, where Math.Clamp would throw.
    /// </summary>
    public static Vector3 Clamp(this Vector3 v, Vector3 min, Vector3 max) =>
        new(Clamp(v.X, min.X, max.X), Clamp(v.Y, min.Y, max.Y), Clamp(v.Z, min.Z, max.Z));

    /// <summary>The vector without its height.</summary>
    public static Vector3 Flat(this Vector3 v) => new(v.X, 0, v.Z);

    /// <summary>The place on the ground, seen from above.</summary>
    public static Vector2 ToTopdown(this Vector3 v) => new(v.X, v.Z);

    public static Vector3 Set(this Vector3 v, Axis axis, float val)
    {
        // The parameter is already a copy, so writing through ref changes only what is returned,
        // not the caller's vector.
        axis.SetValue(ref v, val);
        return v;
    }

    public static Vector3 Mult(this Vector3 v, float x, float y, float z) => new(v.X * x, v.Y * y, v.Z * z);
    public static Vector3 Mult(this Vector3 v, Vector3 other) => Vector3.Scale(v, other);
    /// <summary>
    /// A zero in the divisor throws nothing: that component becomes infinite, or NaN for 0 / 0.
    /// </summary>
    public static Vector3 Divide(this Vector3 v, Vector3 other) => new(v.X / other.X, v.Y / other.Y, v.Z / other.Z);
    public static Vector3Int Rounded(this Vector3 v) => v.ToInt(ToIntType.Round);
    public static Vector3Int Floored(this Vector3 v) => v.ToInt(ToIntType.Floor);
    public static Vector3Int Ceiled(this Vector3 v) => v.ToInt(ToIntType.Ceil);
    public static Vector3Int ToInt(this Vector3 v, ToIntType type) => type.ToInt(v);
    public static float ManhattanLength(this Vector3 v) => MathF.Abs(v.X) + MathF.Abs(v.Y) + MathF.Abs(v.Z);

    /// <summary>
    /// Runs lazily, in the order X, Y, Z, over the vector as it was at the call.
    /// </summary>
    public static IEnumerable<float> Dimensions(this Vector3 v)
    {
        yield return v.X;
        yield return v.Y;
        yield return v.Z;
    }

    // In the plane

    /// <summary>Counter-clockwise.</summary>
    public static Vector2 Rotate(this Vector2 v, float degrees)
    {
        var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(degrees));
        // Both products need the old X and Y, so the result is built in one go. For (1, 0) and 90
        // degrees, sine 1 and cosine near 0 give about (0, 1).
        return new(v.X * cosine - v.Y * sine, v.X * sine + v.Y * cosine);
    }

    public static float Average(this Vector2 v) => (v.X + v.Y) / 2;
    public static bool IsZero(this Vector2 v) => v.LengthSquared < Vector3.EqualBelow;
    public static Vector2 Abs(this Vector2 v) => new(MathF.Abs(v.X), MathF.Abs(v.Y));
    public static Vector2 Clamp(this Vector2 v, Vector2 min, Vector2 max) => new(Clamp(v.X, min.X, max.X), Clamp(v.Y, min.Y, max.Y));

    /// <summary>
    /// Each component is tested separately, so an axis that contains both X and Y sets both, and
    /// one that contains neither returns the vector as it was.
    /// </summary>
    public static Vector2 Set(this Vector2 v, Axis axis, float val) =>
        new(axis.Contains(Axis.X) ? val : v.X, axis.Contains(Axis.Y) ? val : v.Y);

    public static Vector2 Mult(this Vector2 v, float x, float y) => new(v.X * x, v.Y * y);
    public static Vector2 Mult(this Vector2 v, Vector2 other) => v * other;
    public static Vector2 Divide(this Vector2 v, float x, float y) => new(v.X / x, v.Y / y);
    public static Vector2 Divide(this Vector2 v, Vector2 other) => v / other;
    public static Vector2Int Rounded(this Vector2 v) => v.ToInt(ToIntType.Round);
    public static Vector2Int Floored(this Vector2 v) => v.ToInt(ToIntType.Floor);
    public static Vector2Int Ceiled(this Vector2 v) => v.ToInt(ToIntType.Ceil);
    public static Vector2Int ToInt(this Vector2 v, ToIntType type) => type.ToInt(v);

    /// <summary>Unlike the platform's, accepts bounds in the wrong order.</summary>
    private static float Clamp(float value, float min, float max) => value < min ? min : value > max ? max : value;
}
