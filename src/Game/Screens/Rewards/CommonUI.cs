using Engine;
using Interactable;
using KZRA.Core;
using OstrelExtra;
using Pooling = OstrelExtra.Pooling.Pooling;

/// <summary>
/// Shows what the player has been given: icons that fly to the counters of the header, bursts, badges and cards. Everything
/// starts at a place in the world, mostly that of the button that was pressed.
/// </summary>
public sealed partial class CommonUI : SingletonMono<CommonUI>
{
    /// <summary>Where icons and cards live while they are shown. What it holds at first goes when the scene starts.</summary>
    public Transform? flyingParent;

    /// <summary>Takes a copy from its pool.</summary>
    public SceneObject? Spawn(SceneObject? template, Transform? parent) => Pooling.Spawn(template, parent);

    public void Despawn(SceneObject? inst) => Pooling.DespawnOrDestroy(inst);

    protected override void OnStarted()
    {
        flyingParent?.ClearChildren(immediate: true);
        GameplayVariables.Instance.CameraModeRef.OnTargetObjectTChanged += OnCameraModeChanged;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        GameplayVariables.Instance.CameraModeRef.OnTargetObjectTChanged -= OnCameraModeChanged;
    }

    private void OnCameraModeChanged(IDynamicObjectReference<CameraMode> obj) => ClearCaches();
}
