using Engine;

namespace KZRA.Core;

/// <summary>The room that active things on an object and below take; where there are none, no room at the object's own place.</summary>
public static class BoundsUtils
{
    public static Box GetRendererBounds(SceneObject go) => SceneRenderer.BoxAround(go);

    public static Box GetColliderBounds(SceneObject go) => go.GetAllInChildren<Collider>() is { Count: > 0 } colliders
        ? Math3DUtils.UnionBounds(colliders.Select(static collider => collider.Bounds))
        : new(go.Transform.Position, Vector3.Zero);
}
