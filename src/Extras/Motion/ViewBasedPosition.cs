using Engine;

namespace OstrelExtra;

/// <summary>A place as a camera sees it: so far from a point of its view.</summary>
public sealed class ViewBasedPosition
{
    /// <summary>From 0 to 1 across the view, and how far from the camera, beside the distance that is asked for.</summary>
    public Vector3 anchor;

    /// <summary>Is added to the anchor, measured as <see cref="type"/> says.</summary>
    public Vector3 position;
    public Type type;

    /// <summary>What the way is measured in.</summary>
    public enum Type
    {
        /// <summary>In parts of the view: 1 is its whole width or height.</summary>
        Normalized = 0,
        /// <summary>Units of the world, along the view's sides.</summary>
        OrthoSized = 1,
        /// <summary>Like <see cref="OrthoSized"/>, but wider views have longer units.</summary>
        OrthoWidthSized = 2,
        /// <summary>Units of the world, along its axes.</summary>
        WorldSpace = 3,
    }

    /// <summary>The place in the world; the way alone without a camera.</summary>
    public Vector3 TransformPosition(SceneCamera? cam, float distance)
    {
        if (!cam.Exists()) return position;
        return type == Type.WorldSpace
            ? cam.ViewportToWorld(AnchorAt(distance)) + position
            : cam.ViewportToWorld(AnchorAt(distance) + position / UnitsIn(cam));
    }

    /// <summary>What <see cref="position"/> must be for a place in the world.</summary>
    public Vector3 InverseTransformPosition(SceneCamera? cam, float distance, Vector3 positionWorld)
    {
        if (!cam.Exists()) return positionWorld;
        return type == Type.WorldSpace
            ? positionWorld - cam.ViewportToWorld(AnchorAt(distance))
            : (cam.WorldToViewport(positionWorld) - AnchorAt(distance)) * UnitsIn(cam);
    }

    private Vector3 AnchorAt(float distance) => anchor + Vector3.Forward * distance;

    private float UnitsIn(SceneCamera cam) => type switch
    {
        Type.OrthoSized => 2 * cam.HalfHeight,
        Type.OrthoWidthSized => 2 * cam.HalfHeight * cam.Aspect,
        _ => 1,
    };
}
