using Engine;

namespace KZRA.Core;

public static partial class TransformExtensions
{
    // Between the space in which an object is placed and the world: the same without a parent.

    public static Vector3 ParentTransformPoint(this Transform t, Vector3 p) => t.Parent?.PointToWorld(p) ?? p;
    public static Vector3 ParentInverseTransformPoint(this Transform t, Vector3 p) => t.Parent?.PointFromWorld(p) ?? p;
    public static Vector3 ParentTransformVector(this Transform t, Vector3 p) => t.Parent?.VectorToWorld(p) ?? p;
    public static Vector3 ParentInverseTransformVector(this Transform t, Vector3 p) => t.Parent?.VectorFromWorld(p) ?? p;
    public static Vector3 ParentTransformDirection(this Transform t, Vector3 p) => t.Parent?.DirectionToWorld(p) ?? p;
    public static Vector3 ParentInverseTransformDirection(this Transform t, Vector3 p) => t.Parent?.DirectionFromWorld(p) ?? p;

    /// <summary>Places the object where its parent is.</summary>
    public static void ResetToIdentity(this Transform t, bool withScale = true)
    {
        t.LocalPosition = Vector3.Zero;
        t.LocalRotation = Quaternion.Identity;
        if (withScale) t.LocalScale = Vector3.One;
    }
}
