using Engine;

namespace Player.Graphics;

/// <summary>
/// The part of the world that a camera shows, seen from another side: by the sun, or from straight above. Their pictures lie
/// along the camera's, so that little of them is wasted.
/// </summary>
internal static class GroundView
{
    /// <summary>No higher than this stands what throws shadows into the picture.</summary>
    private const float Highest = 20;

    /// <summary>How far before and behind the ground the picture reaches.</summary>
    private const float Depth = 200;

    public static PassView From(Vector3 direction, SceneCamera camera)
    {
        Vector3 forward = camera.Transform.Forward;
        Vector3 upInPicture = new Vector3(forward.X, 0, forward.Z).Normalized;
        Quaternion rotation = Quaternion.LookRotation(-direction, upInPicture == Vector3.Zero ? Vector3.Forward : upInPicture);
        Quaternion back = rotation.Inverse;

        Vector3 min = Vector3.One * float.PositiveInfinity, max = -min;
        Span<Vector2> corners = [new(0, 0), new(0, 1), new(1, 0), new(1, 1)];
        foreach (Vector2 corner in corners)
        {
            Ray ray = camera.ViewportRay(corner);
            for (int i = 0; i < 2; i++)
            {
                // Rays of a camera with perspective can miss the ground.
                float fall = MathF.Max(-ray.Direction.Y, 0.1f), distance = MathF.Max(ray.Origin.Y - Highest * i, 0) / fall;
                Vector3 point = back * ray.At(MathF.Min(distance, camera.ShadowDistance));
                min = Vector3.Min(min, point);
                max = Vector3.Max(max, point);
            }
        }
        Vector3 half = (max - min) / 2, center = (min + max) / 2;
        return PassView.Around(rotation * center, rotation, new(half.X, half.Y, Depth));
    }
}
