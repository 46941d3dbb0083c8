/*
 * Does the arithmetic of points and directions in space, and holds the limits by which the other
 * float vectors also compare. Lengths, distances, angles and projections are built on
 * LengthSquared and Dot; Slerp alone goes through Quaternion. Operators and helpers return new
 * values, so only the fields and the indexer's setter change a vector in place. The equality
 * operators allow a small gap, while Equals and GetHashCode are exact, so choose between them with
 * care when vectors serve as keys.
 */
using System.Globalization;
using N = System.Numerics;

namespace Engine;

/// <summary>A point, direction or size in space: x right, y up, z forward.</summary>
public struct Vector3(float x, float y, float z) : IEquatable<Vector3>
{
    /// <summary>Points closer than this squared distance count as the same.</summary>
    public const float EqualBelow = SmallestLength * SmallestLength;
    /// <summary>
    /// EqualBelow is the square of this, 1e-10, because comparisons use squared distances and so
    /// need no root. A change here moves what Normalized takes for zero and what == takes for
    /// equal, in Vector2 and Vector4 too.
    /// </summary>
    internal const float SmallestLength = 1e-5f;

    public float X = x, Y = y, Z = z;

    public static Vector3 Zero => default;
    public static Vector3 One => new(1, 1, 1);
    public static Vector3 Up => new(0, 1, 0);
    public static Vector3 Down => new(0, -1, 0);
    public static Vector3 Right => new(1, 0, 0);
    public static Vector3 Left => new(-1, 0, 0);
    public static Vector3 Forward => new(0, 0, 1);
    public static Vector3 Back => new(0, 0, -1);

    public readonly float LengthSquared => X * X + Y * Y + Z * Z;
    public readonly float Length => MathF.Sqrt(LengthSquared);

    /// <summary>The direction as a vector of length 1; zero if the vector is too short to have one.</summary>
    public readonly Vector3 Normalized => Length is var l && l > SmallestLength ? this / l : Zero;

    public float this[int axis]
    {
        // Every index but 0 and 1 means z, here and in the setter, so a wrong index is not
        // reported.
        readonly get => axis switch { 0 => X, 1 => Y, _ => Z };
        set
        {
            if (axis == 0) X = value;
            else if (axis == 1) Y = value;
            else Z = value;
        }
    }

    public static float Dot(Vector3 a, Vector3 b) => a.X * b.X + a.Y * b.Y + a.Z * b.Z;
    /// <summary>
    /// At right angles to both, and the order matters: Right with Up gives (0, 0, 1), Forward,
    /// while Up with Right gives Back.
    /// </summary>
    public static Vector3 Cross(Vector3 a, Vector3 b) => new(a.Y * b.Z - a.Z * b.Y, a.Z * b.X - a.X * b.Z, a.X * b.Y - a.Y * b.X);
    public static float Distance(Vector3 a, Vector3 b) => (a - b).Length;
    public static Vector3 Min(Vector3 a, Vector3 b) => new(MathF.Min(a.X, b.X), MathF.Min(a.Y, b.Y), MathF.Min(a.Z, b.Z));
    public static Vector3 Max(Vector3 a, Vector3 b) => new(MathF.Max(a.X, b.X), MathF.Max(a.Y, b.Y), MathF.Max(a.Z, b.Z));
    public static Vector3 Scale(Vector3 a, Vector3 b) => new(a.X * b.X, a.Y * b.Y, a.Z * b.Z);
    public static Vector3 Lerp(Vector3 a, Vector3 b, float t) => LerpUnclamped(a, b, Math.Clamp(t, 0, 1));
    public static Vector3 LerpUnclamped(Vector3 a, Vector3 b, float t) => a + (b - a) * t;

    /// <summary>Turns and stretches the one into the other.</summary>
    public static Vector3 Slerp(Vector3 a, Vector3 b, float t)
    {
        t = Math.Clamp(t, 0, 1);
        float from = a.Length, to = b.Length;
        // Direction and length are blended apart: a part of the whole turn is applied to a's
        // direction, then the length is set. Between lengths 2 and 4 at t 0.5 the result is 3
        // long, where Lerp would cut the corner and come out shorter.
        return Quaternion.Slerp(Quaternion.Identity, Quaternion.FromToRotation(a, b), t) * a.Normalized * (from + (to - from) * t);
    }

    /// <summary>The angle between two directions, 0 to 180 degrees.</summary>
    public static float Angle(Vector3 a, Vector3 b)
    {
        float lengths = MathF.Sqrt(a.LengthSquared * b.LengthSquared);
        // Vectors with next to no length have no angle and count as 0, which also avoids dividing
        // by zero. Rounding can push the quotient a hair past 1, where Acos gives NaN, hence the
        // clamp.
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Dot(a, b) / lengths, -1, 1)) * (180 / MathF.PI);
    }

    /// <summary>
    /// Dividing by the squared length makes the length of onto irrelevant: (3, 4, 0) onto (2, 0, 0)
    /// has dot 6, 6 / 4 = 1.5, and so gives (3, 0, 0). float.Epsilon is the smallest positive
    /// float, so only a squared length of exactly 0 takes the first branch.
    /// </summary>
    public static Vector3 Project(Vector3 v, Vector3 onto) =>
        onto.LengthSquared is var l && l < float.Epsilon ? Zero : onto * (Dot(v, onto) / l);

    /// <summary>
    /// Takes away the part along the normal, which need not have length 1: (3, 4, 0) with Up leaves
    /// (3, 0, 0). A zero normal leaves v as it is.
    /// </summary>
    public static Vector3 ProjectOnPlane(Vector3 v, Vector3 normal) => v - Project(v, normal);

    public static Vector3 operator +(Vector3 a, Vector3 b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z);
    public static Vector3 operator -(Vector3 a, Vector3 b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);
    public static Vector3 operator -(Vector3 a) => new(-a.X, -a.Y, -a.Z);
    public static Vector3 operator *(Vector3 a, float f) => new(a.X * f, a.Y * f, a.Z * f);
    public static Vector3 operator *(float f, Vector3 a) => a * f;
    public static Vector3 operator /(Vector3 a, float f) => new(a.X / f, a.Y / f, a.Z / f);
    public static bool operator ==(Vector3 a, Vector3 b) => (a - b).LengthSquared < EqualBelow;
    public static bool operator !=(Vector3 a, Vector3 b) => !(a == b);

    /// <summary>
    /// Must be asked for, because z is lost; the way from Vector2 is implicit, as it loses nothing.
    /// </summary>
    public static explicit operator Vector2(Vector3 v) => new(v.X, v.Y);
    public static implicit operator N.Vector3(Vector3 v) => new(v.X, v.Y, v.Z);
    public static implicit operator Vector3(N.Vector3 v) => new(v.X, v.Y, v.Z);

    /// <summary>Exact, unlike <c>==</c>, so that it agrees with the hash code.</summary>
    public readonly bool Equals(Vector3 other) => X.Equals(other.X) && Y.Equals(other.Y) && Z.Equals(other.Z);
    public override readonly bool Equals(object? obj) => obj is Vector3 v && Equals(v);
    public override readonly int GetHashCode() => HashCode.Combine(X, Y, Z);
    public override readonly string ToString() => string.Create(CultureInfo.InvariantCulture, $"({X:0.##}, {Y:0.##}, {Z:0.##})");
}
