using Engine;

/// <summary>Keeps something of the interface over a place in the world.</summary>
public sealed class WorldPin : SceneComponent
{
    public Vector3 place;

    protected override void OnLateUpdate()
    {
        if (SceneCamera.Main is not { } camera || UiRect is not { } rect || GetInParents<UiCanvas>() is not { } canvas) return;
        Vector3 screen = camera.WorldToScreen(place);
        rect.Position = canvas.ToScreen.Inverse.ProjectPoint(new(screen.X, screen.Y, 0));
    }
}
