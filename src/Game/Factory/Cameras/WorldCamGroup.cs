using GameFrameworkV1;

namespace Brackwen.WorldCamFeature;

/// <summary>Ties cameras and things of a world to one way of looking at it.</summary>
public sealed class WorldCamGroup : AssetContent
{
    public CameraMode cameraMode;

    public CameraMode CameraMode => cameraMode;

    /// <summary>The player looks that way now.</summary>
    public bool IsCurrent => GameplayVariables.Instance.GetCurrentCameraMode() == CameraMode;
}
