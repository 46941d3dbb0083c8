using Engine;

namespace KZRA.Core;

public static partial class Math3DUtils
{
    /// <summary>
    /// Maps from a child's space into the one in which the parent itself is placed. For a child that does not stand below the
    /// parent, into the parent's own.
    /// </summary>
    public static Matrix4 ChildToParentMatrix(Transform child, Transform parent, bool includeChild = true, bool excludeScales = false)
    {
        if (child == parent) return Matrix4.Identity;
        if (!child.IsBelow(parent)) return parent.FromWorld * child.ToWorld;
        Matrix4 matrix = includeChild ? PlaceOf(child) : Matrix4.Identity;
        for (Transform at = child; at != parent;)
        {
            at = at.Parent!;
            matrix = PlaceOf(at) * matrix;
        }
        return matrix;

        Matrix4 PlaceOf(Transform one) =>
            excludeScales ? Matrix4.Place(one.LocalPosition, one.LocalRotation, Vector3.One) : one.LocalMatrix;
    }

    /// <summary>Where one point lies as seen from another, in degrees: yaw to the left of forward, pitch upwards.</summary>
    public static void GetYawPitch(Vector3 from, Vector3 to, out float yaw, out float pitch, out float distance)
    {
        Vector3 way = to - from;
        distance = way.Length;
        yaw = Vector3.Angle(way.Flat(), Vector3.Forward) * (way.X > 0 ? -1 : 1);
        pitch = float.RadiansToDegrees(MathF.Atan2(way.Y, way.Flat().Length));
    }

    public static Vector3 GetYawPitchPosition(Vector3 from, float yaw, float pitch, float distance) =>
        from + Quaternion.Euler(-pitch, -yaw, 0) * Vector3.Forward * distance;

    /// <summary>The first rotation, then the second.</summary>
    public static Quaternion MultiplyQuaternions(Quaternion q1, Quaternion q2) => (q2 * q1).Normalized;
}
