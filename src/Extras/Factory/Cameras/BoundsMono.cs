using Engine;
using KZRA.Core;

/// <summary>A box around something, for cameras that are to show it.</summary>
public sealed class BoundsMono : SceneComponent
{
    /// <summary>The box, as seen from the object.</summary>
    public Box bounds;

    public IEnumerable<Vector3> WorldViewPoints => bounds.GetCorners().Select(Transform.PointToWorld);
}
