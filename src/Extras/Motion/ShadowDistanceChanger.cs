using Engine;

namespace OstrelExtra;

/// <summary>Draws shadows to another distance from the main camera while it is enabled.</summary>
public sealed class ShadowDistanceChanger : SceneComponent
{
    public float distance = 100;

    private SceneCamera? _camera;
    private float _cachedDistance;

    protected override void OnEnabled()
    {
        _camera = SceneCamera.Main;
        if (_camera == null) return;
        _cachedDistance = _camera.ShadowDistance;
        _camera.ShadowDistance = distance;
    }

    protected override void OnDisabled()
    {
        // Somebody else may have changed it since.
        if (_camera?.ShadowDistance == distance) _camera.ShadowDistance = _cachedDistance;
    }
}
