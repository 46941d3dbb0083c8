using Engine;

/// <summary>Takes work from any thread to the game's own. The start-up scene holds one.</summary>
public sealed class MainThreadExecutor : SceneComponent
{
    [RunState] private static MainThreadExecutor? _instance;

    public static MainThreadExecutor? Instance => _instance.OrNull();

    /// <summary>Runs the action in the next frame, after those queued before it.</summary>
    public void Queue(Action? action)
    {
        if (action != null) MainThread.Post(action);
    }

    protected override void OnCreated() => _instance = Instance ?? this;
}
