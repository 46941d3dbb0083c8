using Engine;

namespace Brackwen.WorldCamFeature;

/// <summary>Makes the camera beside it the player's, in a scene without a world.</summary>
public sealed class WorldCamBench : SceneComponent
{
    protected override void OnEnabled() => GameplayVariables.Instance.SetActiveWorldCam(Get<WorldCam>());

    protected override void OnDisabled() => GameplayVariables.Instance.SetActiveWorldCam(null);
}
