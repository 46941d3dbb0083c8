using Engine;

/// <summary>Tells those who are no components that the player leaves the program and comes back.</summary>
public static class GamePauseHelper
{
    [RunState] private static Action<bool>? _onApplicationFocusChanged, _onApplicationPauseChanged;
    [RunState] private static GamePauseHelperMono? _host;

    public static event Action<bool>? OnApplicationFocusChanged
    {
        add
        {
            MakeHost();
            _onApplicationFocusChanged += value;
        }
        remove => _onApplicationFocusChanged -= value;
    }

    /// <summary>True when it is paused.</summary>
    public static event Action<bool>? OnApplicationPauseChanged
    {
        add
        {
            MakeHost();
            _onApplicationPauseChanged += value;
        }
        remove => _onApplicationPauseChanged -= value;
    }

    public static void NotifyApplicationFocusChanged(bool focus) => _onApplicationFocusChanged?.Invoke(focus);

    public static void NotifyApplicationPauseChanged(bool pause) => _onApplicationPauseChanged?.Invoke(pause);

    private static void MakeHost()
    {
        if (_host.Exists()) return;
        _host = new SceneObject(nameof(GamePauseHelperMono)).Add<GamePauseHelperMono>();
        _host.Object.KeepAcrossScenes();
    }
}

/// <summary>The ears of <see cref="GamePauseHelper"/>.</summary>
public sealed class GamePauseHelperMono : SceneComponent
{
    protected override void OnFocusChanged(bool focused) => GamePauseHelper.NotifyApplicationFocusChanged(focused);

    protected override void OnPaused() => GamePauseHelper.NotifyApplicationPauseChanged(true);

    protected override void OnResumed() => GamePauseHelper.NotifyApplicationPauseChanged(false);
}
