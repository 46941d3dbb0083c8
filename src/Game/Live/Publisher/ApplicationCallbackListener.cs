using Engine;

namespace Selvane.Sdk;

/// <summary>Tells the publisher's client what happens to the program, in every scene.</summary>
public sealed class ApplicationCallbackListener : SceneComponent
{
    /// <summary>False when it goes on.</summary>
    public event Action<bool>? OnApplicationPaused;

    public event Action<bool>? OnApplicationFocusEvent;

    public event Action? OnApplicationQuitEvent;

    public event Action? OnDestroyEvent;

    /// <summary>Raised once a frame.</summary>
    public event Action? OnUpdateEvent;

    protected override void OnCreated() => Object.KeepAcrossScenes();

    protected override void OnUpdate() => OnUpdateEvent?.Invoke();

    protected override void OnPaused() => OnApplicationPaused?.Invoke(true);

    protected override void OnResumed() => OnApplicationPaused?.Invoke(false);

    protected override void OnFocusChanged(bool focused) => OnApplicationFocusEvent?.Invoke(focused);

    protected override void OnQuit() => OnApplicationQuitEvent?.Invoke();

    protected override void OnDestroyed() => OnDestroyEvent?.Invoke();
}
