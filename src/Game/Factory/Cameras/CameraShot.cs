using Engine;

namespace Brackwen.WorldCamFeature;

/// <summary>A place that is worth a look, in the middle of the picture.</summary>
public sealed class CameraShot : SceneComponent
{
    private const float UprightAspect = 1080 / 1920f, WidePart = 0.76f;

    /// <summary>Half the height of what is in view in an upright window. A wide one needs less of it.</summary>
    public float halfHeight = 52;

    public float HalfHeight => halfHeight * MathF.Max(UprightAspect / SceneCamera.Main!.Aspect, WidePart);
}
