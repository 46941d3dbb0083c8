using Engine;

namespace OstrelExtra;

/// <summary>Tells of the chosen moments in the life of its object.</summary>
public sealed class OnLifecycleStage : SceneComponent
{
    public LifecycleStage stages = LifecycleStage.Awake | LifecycleStage.Enable;
    public DesignerEvent onAwake = new(), onEnable = new(), onStart = new(), onDisable = new(), onDestroy = new();

    /// <summary>The player leaves the game for something else, and comes back. Both go by <see cref="LifecycleStage.AppPause"/>.</summary>
    public DesignerEvent onAppPause = new(), onAppResume = new();

    public bool HasStage(LifecycleStage stage) => stages.Contains(stage);

    protected override void OnCreated() => Tell(LifecycleStage.Awake, onAwake);
    protected override void OnEnabled() => Tell(LifecycleStage.Enable, onEnable);
    protected override void OnStarted() => Tell(LifecycleStage.Start, onStart);
    protected override void OnDisabled() => Tell(LifecycleStage.Disable, onDisable);
    protected override void OnDestroyed() => Tell(LifecycleStage.Destroy, onDestroy);
    protected override void OnPaused() => Tell(LifecycleStage.AppPause, onAppPause);
    protected override void OnResumed() => Tell(LifecycleStage.AppPause, onAppResume);

    private void Tell(LifecycleStage stage, DesignerEvent of)
    {
        if (HasStage(stage)) of.Invoke();
    }
}
