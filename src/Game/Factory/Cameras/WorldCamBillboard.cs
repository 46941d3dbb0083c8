using Engine;

namespace Brackwen.WorldCamFeature;

/// <summary>Faces the player who looks at the world from above.</summary>
public sealed class WorldCamBillboard : SceneComponent
{
    public void Rotate()
    {
        if (GameplayVariables.Instance.ActiveWorldCam.OrNull()?.normalCam.OrNull() is { } camera)
            Transform.Forward = camera.Transform.Forward;
    }

    protected override void OnEnabled() => Rotate();
}
