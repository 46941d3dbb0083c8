using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>A box that can be turned.</summary>
public readonly record struct BoxTransformation(Vector3 Center, Vector3 Size, Quaternion Orient)
{
    /// <summary>Takes it from an object's own space into the world.</summary>
    public BoxTransformation ToWorld(Transform t) => new(t.PointToWorld(Center), Vector3.Scale(Size, t.LossyScale), t.Rotation * Orient);

    /// <summary>Takes it from the world into an object's own space.</summary>
    public BoxTransformation ToLocal(Transform t)
    {
        Vector3 scale = t.LossyScale;
        return new(t.PointFromWorld(Center), new(Size.X / scale.X, Size.Y / scale.Y, Size.Z / scale.Z), t.Rotation.Inverse * Orient);
    }

    public IEnumerable<Vector3> GetCorners()
    {
        (Vector3 center, Quaternion orient) = (Center, Orient);
        return new Box(default, Size / 2).GetCorners().Select(corner => center + orient * corner);
    }
}
