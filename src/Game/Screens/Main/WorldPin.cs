using Engine;

/// <summary>Keeps something of the interface over a place in the world.</summary>
public sealed class WorldPin : SceneComponent
{
    public Vector3 place;

    /// <summary>Where something of the interface must stand to cover a place in the world.</summary>
    public static Vector3 Over(Vector3 place, SceneCamera camera, UiCanvas canvas)
    {
        Vector3 screen = camera.WorldToScreen(place);
        return canvas.ToScreen.Inverse.ProjectPoint(new(screen.X, screen.Y, 0));
    }

    protected override void OnLateUpdate()
    {
        if (SceneCamera.Main is { } camera && GetInParents<UiCanvas>() is { } canvas) Transform.Position = Over(place, camera, canvas);
    }
}
