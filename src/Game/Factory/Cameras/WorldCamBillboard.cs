using Engine;

namespace Brackwen.WorldCamFeature;

/// <summary>Faces the player who looks at the world from above.</summary>
public sealed class WorldCamBillboard : SceneComponent
{
    private bool _isTurned;

    public void Rotate()
    {
        if (GameplayVariables.Instance.ActiveWorldCam.OrNull()?.normalCam.OrNull() is not { } camera) return;
        Transform.Forward = camera.Transform.Forward;
        _isTurned = true;
    }

    protected override void OnEnabled() => Rotate();

    /// <summary>What stands there from the start is enabled before the camera.</summary>
    protected override void OnUpdate()
    {
        if (!_isTurned) Rotate();
    }
}
