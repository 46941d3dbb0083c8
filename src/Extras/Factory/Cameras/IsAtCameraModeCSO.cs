namespace OstrelExtra.Composition;

/// <summary>The player looks at the game in one of these ways.</summary>
public sealed class IsAtCameraModeCSO : AGameStateCSO
{
    public List<CameraMode> acceptModes = [];

    protected override bool Calculate() => acceptModes.Contains(GameplayVariables.Instance.GetCurrentCameraMode());

    protected override void Follow() => Listen(GameplayVariables.Instance.CameraModeRef.OnTargetObjectChanged, Refresh);
}
