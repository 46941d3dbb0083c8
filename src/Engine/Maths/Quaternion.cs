/*
 * Rotations as quaternions, with conversions from and to angles in degrees, directions and the
 * platform's type. Inverse, Angle, == and the product with a vector rely on length 1 without
 * checking it; AngleAxis and FromToRotation deliver that, while the constructor takes any numbers.
 * Because q and -q are the same turn, Angle, SlerpUnclamped and == allow for the sign. In a
 * product the right side acts first.
 */
using System.Globalization;
using N = System.Numerics;

namespace Engine;

/// <summary>A rotation. Euler angles are in degrees and turn about z, then x, then y.</summary>
public struct Quaternion(float x, float y, float z, float w) : IEquatable<Quaternion>
{
    private const float ToRadians = MathF.PI / 180, ToDegrees = 180 / MathF.PI;

    /// <summary>
    /// The default value is all zeros, not Identity. Normalized turns it into Identity, but a
    /// product with another finite quaternion stays zero.
    /// </summary>
    public float X = x, Y = y, Z = z, W = w;

    public static Quaternion Identity => new(0, 0, 0, 1);

    /// <summary>Reads 0 to 360 on each axis.</summary>
    public readonly Vector3 EulerAngles
    {
        get
        {
            Quaternion q = Normalized;
            // The sine of the x angle. Rounding can push it past 1, where Asin would give NaN; the
            // branch for steep angles catches that too.
            float sine = 2 * (q.W * q.X - q.Y * q.Z);
            float x, y, z;
            if (MathF.Abs(sine) > 0.999999f)
            {
                // Looking straight up or down, y and z turn about the same axis: y takes it all.
                x = MathF.CopySign(90, sine);
                // At x = 90 only the difference of y and z can be told: Euler(90, 50, 20) reads
                // back as about (90, 30, 0).
                y = 2 * MathF.Atan2(q.Y, q.W) * ToDegrees;
                z = 0;
            }
            else
            {
                x = MathF.Asin(sine) * ToDegrees;
                y = MathF.Atan2(2 * (q.X * q.Z + q.W * q.Y), 1 - 2 * (q.X * q.X + q.Y * q.Y)) * ToDegrees;
                z = MathF.Atan2(2 * (q.X * q.Y + q.W * q.Z), 1 - 2 * (q.X * q.X + q.Z * q.Z)) * ToDegrees;
            }
            return new(Turn(x), Turn(y), Turn(z));

            static float Turn(float angle)
            {
                // The remainder keeps the sign, so -90 needs the added turn to become 270. Values
                // within rounding of 0 or 360 become 0, or a tiny negative angle would read as
                // 360.
                float turned = angle % 360;
                if (turned < 0) turned += 360;
                return turned >= 359.99997f || turned < 1e-5f ? 0 : turned;
            }
        }
    }

    public readonly Quaternion Inverse => new(-X, -Y, -Z, W);

    public readonly Quaternion Normalized
    {
        get
        {
            float length = MathF.Sqrt(Dot(this, this));
            return length < 1e-12f ? Identity : new(X / length, Y / length, Z / length, W / length);
        }
    }

    public static Quaternion Euler(Vector3 angles) => Euler(angles.X, angles.Y, angles.Z);

    /// <summary>
    /// EulerAngles undoes exactly this order of turns, so the two must change together.
    /// </summary>
    public static Quaternion Euler(float x, float y, float z) =>
        AngleAxis(y, Vector3.Up) * AngleAxis(x, Vector3.Right) * AngleAxis(z, Vector3.Forward);

    public static Quaternion AngleAxis(float angle, Vector3 axis)
    {
        axis = axis.Normalized;
        // Half the angle, since turning a vector applies the quaternion twice: 90 degrees about y
        // gives y and w of about 0.707.
        var (sine, cosine) = MathF.SinCos(angle * ToRadians / 2);
        return axis == Vector3.Zero ? Identity : new(axis.X * sine, axis.Y * sine, axis.Z * sine, cosine);
    }

    /// <summary>Turns z towards a direction, y as close to <paramref name="up"/> as that allows.</summary>
    public static Quaternion LookRotation(Vector3 forward, Vector3? up = null)
    {
        Vector3 z = forward.Normalized;
        if (z == Vector3.Zero) return Identity;
        Vector3 x = Vector3.Cross(up ?? Vector3.Up, z).Normalized;
        // With up along forward, or zero, there is no sideways axis to build on, so the shortest
        // turn of z has to do.
        if (x == Vector3.Zero) return FromToRotation(Vector3.Forward, z);
        return FromAxes(x, Vector3.Cross(z, x), z);
    }

    /// <summary>The shortest way; between opposite directions it turns about the upright where it can.</summary>
    public static Quaternion FromToRotation(Vector3 from, Vector3 to)
    {
        from = from.Normalized;
        to = to.Normalized;
        float dot = Vector3.Dot(from, to);
        if (dot < -0.999999f)
        {
            Vector3 upright = Vector3.ProjectOnPlane(Vector3.Up, from);
            // Opposite directions have no cross product to serve as axis, and any axis square to
            // them will do. If from is itself upright, nothing of up is left in the plane, so
            // right takes its place.
            return AngleAxis(180, upright.LengthSquared > 1e-6f ? upright : Vector3.Cross(Vector3.Right, from));
        }
        Vector3 axis = Vector3.Cross(from, to);
        // The cross product carries the sine and w is 1 + cosine; normalising this halves the
        // angle. At a right angle both parts are 1 and become 0.707, a turn of 90 degrees.
        return new Quaternion(axis.X, axis.Y, axis.Z, 1 + dot).Normalized;
    }

    internal static Quaternion FromAxes(Vector3 x, Vector3 y, Vector3 z)
    {
        // The axes must have length 1, stand at right angles and not be mirrored. Each branch
        // divides by s, four times one component, and the choice keeps that component away from
        // zero. A half turn about x has trace -1, takes the x branch with s = 4 and gives (1, 0,
        // 0, 0).
        float trace = x.X + y.Y + z.Z;
        if (trace > 0)
        {
            float s = MathF.Sqrt(trace + 1) * 2;
            return new((y.Z - z.Y) / s, (z.X - x.Z) / s, (x.Y - y.X) / s, s / 4);
        }
        if (x.X > y.Y && x.X > z.Z)
        {
            float s = MathF.Sqrt(1 + x.X - y.Y - z.Z) * 2;
            return new(s / 4, (y.X + x.Y) / s, (z.X + x.Z) / s, (y.Z - z.Y) / s);
        }
        if (y.Y > z.Z)
        {
            float s = MathF.Sqrt(1 + y.Y - x.X - z.Z) * 2;
            return new((y.X + x.Y) / s, s / 4, (z.Y + y.Z) / s, (z.X - x.Z) / s);
        }
        else
        {
            float s = MathF.Sqrt(1 + z.Z - x.X - y.Y) * 2;
            return new((z.X + x.Z) / s, (z.Y + y.Z) / s, s / 4, (x.Y - y.X) / s);
        }
    }

    public static float Dot(Quaternion a, Quaternion b) => a.X * b.X + a.Y * b.Y + a.Z * b.Z + a.W * b.W;

    /// <summary>The angle between two rotations, 0 to 180 degrees.</summary>
    public static float Angle(Quaternion a, Quaternion b)
    {
        float dot = MathF.Min(MathF.Abs(Dot(a, b)), 1);
        // Near 1 the arc cosine is mostly rounding, so turns below about 0.16 degrees count as 0,
        // and RotateTowards then returns its aim at once.
        return dot > 1 - 1e-6f ? 0 : MathF.Acos(dot) * 2 * ToDegrees;
    }

    /// <summary>Blends along the shorter way; <paramref name="t"/> is kept within 0 and 1.</summary>
    public static Quaternion Slerp(Quaternion a, Quaternion b, float t) => SlerpUnclamped(a, b, Math.Clamp(t, 0, 1));

    public static Quaternion SlerpUnclamped(Quaternion a, Quaternion b, float t)
    {
        // Rounding would turn it a little, and whoever keeps a picture of what is seen would take it for another view.
        if (a.Equals(b)) return a;
        float dot = Dot(a, b);
        if (dot < 0)
        {
            // The negated quaternion is the same rotation but lies on the nearer side, which makes
            // the blend take the shorter way.
            b = new(-b.X, -b.Y, -b.Z, -b.W);
            dot = -dot;
        }
        float fromA = 1 - t, fromB = t;
        // Close rotations would divide by a sine near zero; there the plain weights are good
        // enough, and normalising restores the length.
        if (dot < 0.9995f)
        {
            float angle = MathF.Acos(dot), sine = MathF.Sin(angle);
            fromA = MathF.Sin(fromA * angle) / sine;
            fromB = MathF.Sin(fromB * angle) / sine;
        }
        return new Quaternion(a.X * fromA + b.X * fromB, a.Y * fromA + b.Y * fromB, a.Z * fromA + b.Z * fromB, a.W * fromA + b.W * fromB)
            .Normalized;
    }

    /// <summary>Turns by at most <paramref name="degrees"/>, never past the aim.</summary>
    public static Quaternion RotateTowards(Quaternion from, Quaternion to, float degrees) =>
        Angle(from, to) is var angle && angle == 0 ? to : SlerpUnclamped(from, to, MathF.Min(1, degrees / angle));

    public static Quaternion operator *(Quaternion a, Quaternion b) => new(
        a.W * b.X + a.X * b.W + a.Y * b.Z - a.Z * b.Y,
        a.W * b.Y + a.Y * b.W + a.Z * b.X - a.X * b.Z,
        a.W * b.Z + a.Z * b.W + a.X * b.Y - a.Y * b.X,
        a.W * b.W - a.X * b.X - a.Y * b.Y - a.Z * b.Z);

    public static Vector3 operator *(Quaternion q, Vector3 v)
    {
        // Two cross products do the work of q * v * inverse, which holds only for length 1.
        Vector3 axis = new(q.X, q.Y, q.Z);
        Vector3 twice = Vector3.Cross(axis, v) * 2;
        return v + twice * q.W + Vector3.Cross(axis, twice);
    }

    /// <summary>True for rotations that turn things the same way.</summary>
    public static bool operator ==(Quaternion a, Quaternion b) => MathF.Abs(Dot(a, b)) > 1 - 1e-6f;
    public static bool operator !=(Quaternion a, Quaternion b) => !(a == b);

    public static implicit operator N.Quaternion(Quaternion q) => new(q.X, q.Y, q.Z, q.W);
    public static implicit operator Quaternion(N.Quaternion q) => new(q.X, q.Y, q.Z, q.W);

    /// <summary>
    /// Unlike ==, this tells q from -q and has no tolerance. GetHashCode fits this comparison, so
    /// hashed collections treat the two as different keys.
    /// </summary>
    public readonly bool Equals(Quaternion o) => X.Equals(o.X) && Y.Equals(o.Y) && Z.Equals(o.Z) && W.Equals(o.W);
    public override readonly bool Equals(object? obj) => obj is Quaternion q && Equals(q);
    public override readonly int GetHashCode() => HashCode.Combine(X, Y, Z, W);
    public override readonly string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"({X:0.###}, {Y:0.###}, {Z:0.###}, {W:0.###})");
}
