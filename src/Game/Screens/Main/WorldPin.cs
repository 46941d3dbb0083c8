using Engine;

/// <summary>Keeps something of the interface over a place in the world.</summary>
public sealed class WorldPin : SceneComponent
{
    /// <summary>As seen from the object that it belongs to; without one, in the world.</summary>
    public Vector3 place;
    public SceneObject? owner;

    /// <summary>Where something of the interface must stand to cover a place in the world.</summary>
    public static Vector3 Over(Vector3 place, SceneCamera camera, UiCanvas canvas)
    {
        Vector3 screen = camera.WorldToScreen(place);
        return canvas.ToScreen.Inverse.ProjectPoint(new(screen.X, screen.Y, 0));
    }

    protected override void OnLateUpdate()
    {
        if (SceneCamera.Main is not { } camera || UiRect?.Canvas is not { } canvas) return;
        Transform.Position = Over(owner.OrNull()?.Transform.PointToWorld(place) ?? place, camera, canvas);
    }
}
