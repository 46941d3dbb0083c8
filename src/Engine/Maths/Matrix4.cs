/*
 * A 4 by 4 matrix for column vectors, its fields named by row and then column, used to place, map
 * and project points. Place applies scale, then rotation, then translation, and Translate, Rotate
 * and Scale are cases of it. Point and Vector leave out row 3, so only ProjectPoint and FindBehind
 * take perspective into account. Inversion, equality and hashing go through the platform's matrix,
 * whose layout is the transpose, by way of the two conversions.
 */
using N = System.Numerics;

namespace Engine;

/// <summary>Maps points of one space to another; column 3 is the translation.</summary>
public struct Matrix4 : IEquatable<Matrix4>
{
    /// <summary>
    /// A matrix made by default or new() is all zeros and sends finite points to the origin, so
    /// start from Identity or Place.
    /// </summary>
    public float M00, M01, M02, M03;
    public float M10, M11, M12, M13;
    public float M20, M21, M22, M23;
    public float M30, M31, M32, M33;

    public static Matrix4 Identity => new() { M00 = 1, M11 = 1, M22 = 1, M33 = 1 };

    public readonly Vector3 Translation => new(M03, M13, M23);
    public readonly Vector3 AxisX => new(M00, M10, M20);
    public readonly Vector3 AxisY => new(M01, M11, M21);
    public readonly Vector3 AxisZ => new(M02, M12, M22);
    /// <summary>
    /// Uses only the z and y axes, so in a mirrored space the flip is missing here and shows up as
    /// the negative x of LossyScale.
    /// </summary>
    public readonly Quaternion Rotation => Quaternion.LookRotation(AxisZ, AxisY);

    /// <summary>The lengths of the axes; x is negative in a mirrored space.</summary>
    public readonly Vector3 LossyScale
    {
        get
        {
            // The triple product is negative when the axes have changed handedness. The sign goes
            // to x whichever axis was mirrored: a scale of (1, -1, 1) reads back as (-1, 1, 1).
            float side = Vector3.Dot(Vector3.Cross(AxisX, AxisY), AxisZ) < 0 ? -1 : 1;
            return new(AxisX.Length * side, AxisY.Length, AxisZ.Length);
        }
    }

    /// <summary>The way back; a matrix of zeros where there is none.</summary>
    public readonly Matrix4 Inverse => N.Matrix4x4.Invert(this, out N.Matrix4x4 inverse) ? (Matrix4)inverse : default;

    /// <summary>
    /// The rotation must have length 1, as nothing here normalises it. Scale multiplies whole
    /// columns and so acts before the turn: 90 degrees about z with scale (2, 1, 1) gives an x axis
    /// of (0, 2, 0).
    /// </summary>
    public static Matrix4 Place(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        float x = rotation.X * 2, y = rotation.Y * 2, z = rotation.Z * 2;
        float xx = rotation.X * x, yy = rotation.Y * y, zz = rotation.Z * z;
        float xy = rotation.X * y, xz = rotation.X * z, yz = rotation.Y * z;
        float wx = rotation.W * x, wy = rotation.W * y, wz = rotation.W * z;
        return new()
        {
            M00 = (1 - yy - zz) * scale.X, M01 = (xy - wz) * scale.Y, M02 = (xz + wy) * scale.Z, M03 = position.X,
            M10 = (xy + wz) * scale.X, M11 = (1 - xx - zz) * scale.Y, M12 = (yz - wx) * scale.Z, M13 = position.Y,
            M20 = (xz - wy) * scale.X, M21 = (yz + wx) * scale.Y, M22 = (1 - xx - yy) * scale.Z, M23 = position.Z,
            M33 = 1,
        };
    }

    public static Matrix4 Translate(Vector3 by) => Place(by, Quaternion.Identity, Vector3.One);
    public static Matrix4 Rotate(Quaternion by) => Place(Vector3.Zero, by, Vector3.One);
    public static Matrix4 Scale(Vector3 by) => Place(Vector3.Zero, Quaternion.Identity, by);

    public readonly Vector3 Point(Vector3 p) => new(
        M00 * p.X + M01 * p.Y + M02 * p.Z + M03,
        M10 * p.X + M11 * p.Y + M12 * p.Z + M13,
        M20 * p.X + M21 * p.Y + M22 * p.Z + M23);

    /// <summary>Maps a point and divides by its fourth coordinate, for projections.</summary>
    public readonly Vector3 ProjectPoint(Vector3 p) => Point(p) / (M30 * p.X + M31 * p.Y + M32 * p.Z + M33);

    /// <summary>
    /// The point with z 0 that this matrix projects to a place in the picture; false if the plane is seen from its edge
    /// or has no size.
    /// </summary>
    public readonly bool FindBehind(Vector2 place, out Vector2 point)
    {
        // Two linear equations in x and y.
        float ax = M00 - place.X * M30, ay = M01 - place.X * M31, a = place.X * M33 - M03;
        // Multiplying the projection by its fourth coordinate and gathering x and y gives ax * x +
        // ay * y = a, and the same for b. The identity with place (3, 4) yields a = 3, b = 4 and
        // the point (3, 4).
        float bx = M10 - place.Y * M30, by = M11 - place.Y * M31, b = place.Y * M33 - M13;
        // Cramer's rule. A determinant of zero gives infinity or NaN instead of an exception,
        // which the next test turns into false.
        point = new Vector2(a * by - ay * b, ax * b - a * bx) / (ax * by - ay * bx);
        if (float.IsFinite(point.X) && float.IsFinite(point.Y)) return true;
        point = default;
        return false;
    }

    /// <summary>
    /// Directions have no position, so column 3 stays out and a translation changes nothing. Scale
    /// still applies, so the result may not keep its length.
    /// </summary>
    public readonly Vector3 Vector(Vector3 v) => new(
        M00 * v.X + M01 * v.Y + M02 * v.Z,
        M10 * v.X + M11 * v.Y + M12 * v.Z,
        M20 * v.X + M21 * v.Y + M22 * v.Z);

    /// <summary>
    /// The right side acts first: a translation by 5 in x times a scale of 2 takes x = 1 to 7,
    /// while the other order gives 12.
    /// </summary>
    public static Matrix4 operator *(in Matrix4 a, in Matrix4 b) => new()
    {
        M00 = a.M00 * b.M00 + a.M01 * b.M10 + a.M02 * b.M20 + a.M03 * b.M30,
        M01 = a.M00 * b.M01 + a.M01 * b.M11 + a.M02 * b.M21 + a.M03 * b.M31,
        M02 = a.M00 * b.M02 + a.M01 * b.M12 + a.M02 * b.M22 + a.M03 * b.M32,
        M03 = a.M00 * b.M03 + a.M01 * b.M13 + a.M02 * b.M23 + a.M03 * b.M33,
        M10 = a.M10 * b.M00 + a.M11 * b.M10 + a.M12 * b.M20 + a.M13 * b.M30,
        M11 = a.M10 * b.M01 + a.M11 * b.M11 + a.M12 * b.M21 + a.M13 * b.M31,
        M12 = a.M10 * b.M02 + a.M11 * b.M12 + a.M12 * b.M22 + a.M13 * b.M32,
        M13 = a.M10 * b.M03 + a.M11 * b.M13 + a.M12 * b.M23 + a.M13 * b.M33,
        M20 = a.M20 * b.M00 + a.M21 * b.M10 + a.M22 * b.M20 + a.M23 * b.M30,
        M21 = a.M20 * b.M01 + a.M21 * b.M11 + a.M22 * b.M21 + a.M23 * b.M31,
        M22 = a.M20 * b.M02 + a.M21 * b.M12 + a.M22 * b.M22 + a.M23 * b.M32,
        M23 = a.M20 * b.M03 + a.M21 * b.M13 + a.M22 * b.M23 + a.M23 * b.M33,
        M30 = a.M30 * b.M00 + a.M31 * b.M10 + a.M32 * b.M20 + a.M33 * b.M30,
        M31 = a.M30 * b.M01 + a.M31 * b.M11 + a.M32 * b.M21 + a.M33 * b.M31,
        M32 = a.M30 * b.M02 + a.M31 * b.M12 + a.M32 * b.M22 + a.M33 * b.M32,
        M33 = a.M30 * b.M03 + a.M31 * b.M13 + a.M32 * b.M23 + a.M33 * b.M33,
    };

    // The platform's matrices multiply from the other side: rows and columns change places.
    public static implicit operator N.Matrix4x4(in Matrix4 m) => new(
        m.M00, m.M10, m.M20, m.M30, m.M01, m.M11, m.M21, m.M31, m.M02, m.M12, m.M22, m.M32, m.M03, m.M13, m.M23, m.M33);

    /// <summary>
    /// Swaps rows and columns back, so the two conversions must change together: Inverse passes
    /// through both.
    /// </summary>
    public static implicit operator Matrix4(in N.Matrix4x4 m) => new()
    {
        M00 = m.M11, M01 = m.M21, M02 = m.M31, M03 = m.M41,
        M10 = m.M12, M11 = m.M22, M12 = m.M32, M13 = m.M42,
        M20 = m.M13, M21 = m.M23, M22 = m.M33, M23 = m.M43,
        M30 = m.M14, M31 = m.M24, M32 = m.M34, M33 = m.M44,
    };

    /// <summary>
    /// Compares without tolerance, so matrices reached by different arithmetic may differ in their
    /// last bits.
    /// </summary>
    public readonly bool Equals(Matrix4 other) => ((N.Matrix4x4)this).Equals(other);
    public override readonly bool Equals(object? obj) => obj is Matrix4 m && Equals(m);
    public override readonly int GetHashCode() => ((N.Matrix4x4)this).GetHashCode();
    public static bool operator ==(in Matrix4 a, in Matrix4 b) => a.Equals(b);
    public static bool operator !=(in Matrix4 a, in Matrix4 b) => !a.Equals(b);
}
