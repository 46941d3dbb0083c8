/*
 * Does arithmetic on a pair of floats: operators and static helpers return new values, and only
 * the fields and the indexer's setter change one in place. The limits for "too short" and "the
 * same" come from Vector3, so both types judge alike. Two kinds of equality stand side by side:
 * the operators allow a small gap, while Equals and GetHashCode are exact, so a hash set can keep
 * two points apart that the operator calls equal.
 */
using System.Globalization;
using N = System.Numerics;

namespace Engine;

/// <summary>A point, direction or size in the plane; y grows upward.</summary>
public struct Vector2(float x, float y) : IEquatable<Vector2>
{
    public float X = x, Y = y;

    public static Vector2 Zero => default;
    public static Vector2 One => new(1, 1);
    public static Vector2 Up => new(0, 1);
    public static Vector2 Right => new(1, 0);

    public readonly float LengthSquared => X * X + Y * Y;
    public readonly float Length => MathF.Sqrt(LengthSquared);

    /// <summary>The direction as a vector of length 1; zero if the vector is too short to have one.</summary>
    public readonly Vector2 Normalized => Length is var l && l > Vector3.SmallestLength ? this / l : Zero;

    public float this[int axis]
    {
        // Axis 0 is x and every other index is y; nothing is thrown for an index out of range,
        // here or in the setter.
        readonly get => axis == 0 ? X : Y;
        set
        {
            if (axis == 0) X = value;
            else Y = value;
        }
    }

    public static float Dot(Vector2 a, Vector2 b) => a.X * b.X + a.Y * b.Y;
    public static float Distance(Vector2 a, Vector2 b) => (a - b).Length;
    public static Vector2 Min(Vector2 a, Vector2 b) => new(MathF.Min(a.X, b.X), MathF.Min(a.Y, b.Y));
    public static Vector2 Max(Vector2 a, Vector2 b) => new(MathF.Max(a.X, b.X), MathF.Max(a.Y, b.Y));
    public static Vector2 Scale(Vector2 a, Vector2 b) => new(a.X * b.X, a.Y * b.Y);
    public static Vector2 Lerp(Vector2 a, Vector2 b, float t) => LerpUnclamped(a, b, Math.Clamp(t, 0, 1));
    /// <summary>
    /// With t outside 0 to 1 the result runs past the ends: from (0, 0) to (10, 0) at 1.5 it is
    /// (15, 0), where Lerp stops at (10, 0).
    /// </summary>
    public static Vector2 LerpUnclamped(Vector2 a, Vector2 b, float t) => a + (b - a) * t;

    public static Vector2 operator +(Vector2 a, Vector2 b) => new(a.X + b.X, a.Y + b.Y);
    public static Vector2 operator -(Vector2 a, Vector2 b) => new(a.X - b.X, a.Y - b.Y);
    public static Vector2 operator -(Vector2 a) => new(-a.X, -a.Y);
    public static Vector2 operator *(Vector2 a, float f) => new(a.X * f, a.Y * f);
    public static Vector2 operator *(float f, Vector2 a) => a * f;
    public static Vector2 operator *(Vector2 a, Vector2 b) => Scale(a, b);
    /// <summary>
    /// A divisor of zero does not throw: floats give infinity, or NaN for 0 / 0.
    /// </summary>
    public static Vector2 operator /(Vector2 a, float f) => new(a.X / f, a.Y / f);
    public static Vector2 operator /(Vector2 a, Vector2 b) => new(a.X / b.X, a.Y / b.Y);
    /// <summary>
    /// Not transitive: points 0.000006 apart are equal, but two such steps make 0.000012, whose
    /// square is above the limit of 1e-10.
    /// </summary>
    public static bool operator ==(Vector2 a, Vector2 b) => (a - b).LengthSquared < Vector3.EqualBelow;
    public static bool operator !=(Vector2 a, Vector2 b) => !(a == b);

    public static implicit operator Vector3(Vector2 v) => new(v.X, v.Y, 0);
    public static implicit operator N.Vector2(Vector2 v) => new(v.X, v.Y);
    public static implicit operator Vector2(N.Vector2 v) => new(v.X, v.Y);

    /// <summary>Exact, unlike <c>==</c>, so that it agrees with the hash code.</summary>
    public readonly bool Equals(Vector2 other) => X.Equals(other.X) && Y.Equals(other.Y);
    public override readonly bool Equals(object? obj) => obj is Vector2 v && Equals(v);
    public override readonly int GetHashCode() => HashCode.Combine(X, Y);
    public override readonly string ToString() => string.Create(CultureInfo.InvariantCulture, $"({X:0.##}, {Y:0.##})");
}
