using Engine;

/// <summary>Keeps something near the player who walks about as small on the screen as it is from above.</summary>
public sealed class SmallNearby : SceneComponent
{
    /// <summary>From here on it has its own size.</summary>
    private const float Distance = 70;

    private Vector3 _scale;

    protected override void OnCreated() => _scale = Transform.LocalScale;

    protected override void OnLateUpdate()
    {
        if (SceneCamera.Main is not { } camera) return;
        float part = camera.Perspective ? Vector3.Distance(camera.Transform.Position, Transform.Position) / Distance : 1;
        Transform.LocalScale = _scale * Math.Min(1, part);
    }
}
