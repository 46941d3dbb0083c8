/*
 * Holds four floats with just the arithmetic that blending and comparing need. Lerp is built from
 * the operators, and == measures the gap in all four numbers against the limit that Vector3 sets.
 * Equals and GetHashCode are exact instead, so that equal values have equal hashes.
 */
using System.Globalization;

namespace Engine;

/// <summary>Four numbers: a padding (left, bottom, right, top), a value for a shader.</summary>
public struct Vector4(float x, float y, float z, float w) : IEquatable<Vector4>
{
    public float X = x, Y = y, Z = z, W = w;

    public static Vector4 Zero => default;
    public static Vector4 One => new(1, 1, 1, 1);

    public float this[int axis]
    {
        // Every index but 0, 1 and 2 means w, here and in the setter.
        readonly get => axis switch { 0 => X, 1 => Y, 2 => Z, _ => W };
        set
        {
            if (axis == 0) X = value;
            else if (axis == 1) Y = value;
            else if (axis == 2) Z = value;
            else W = value;
        }
    }

    /// <summary>
    /// The clamp keeps the result between a and b: a t of 2 gives b.
    /// </summary>
    public static Vector4 Lerp(Vector4 a, Vector4 b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);

    public static Vector4 operator +(Vector4 a, Vector4 b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z, a.W + b.W);
    public static Vector4 operator -(Vector4 a, Vector4 b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z, a.W - b.W);
    public static Vector4 operator *(Vector4 a, float f) => new(a.X * f, a.Y * f, a.Z * f, a.W * f);
    /// <summary>
    /// The difference is taken once and named d, then its squared length is compared, so no root is
    /// needed.
    /// </summary>
    public static bool operator ==(Vector4 a, Vector4 b) =>
        a - b is var d && d.X * d.X + d.Y * d.Y + d.Z * d.Z + d.W * d.W < Vector3.EqualBelow;
    public static bool operator !=(Vector4 a, Vector4 b) => !(a == b);

    public readonly bool Equals(Vector4 o) => X.Equals(o.X) && Y.Equals(o.Y) && Z.Equals(o.Z) && W.Equals(o.W);
    public override readonly bool Equals(object? obj) => obj is Vector4 v && Equals(v);
    public override readonly int GetHashCode() => HashCode.Combine(X, Y, Z, W);
    public override readonly string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"({X:0.##}, {Y:0.##}, {Z:0.##}, {W:0.##})");
}
