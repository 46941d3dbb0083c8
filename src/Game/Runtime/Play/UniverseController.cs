using Engine;
using OstrelExtra;

[DeclaredOnly]
public sealed class UniverseController : SingletonMono<UniverseController>
{
    public static event Action<WorldVisual>? OnWorldVisualSpawned { add { } remove { } }

    public CameraMode CameraMode => GameplayVariables.Instance.GetCurrentCameraMode();
}
