using Engine;

/// <summary>Tells those who are no components that the player leaves the program and comes back.</summary>
public sealed class GamePauseHelper : SceneComponent
{
    private static Action<bool>? _onApplicationPauseChanged;
    private static GamePauseHelper? _host;

    static GamePauseHelper() => RunReset.Register(static () => (_host, _onApplicationPauseChanged) = (null, null));

    /// <summary>True when it is paused.</summary>
    public static event Action<bool>? OnApplicationPauseChanged
    {
        add
        {
            if (!_host.Exists())
            {
                _host = new SceneObject(nameof(GamePauseHelper)).Add<GamePauseHelper>();
                _host.Object.KeepAcrossScenes();
            }
            _onApplicationPauseChanged += value;
        }
        remove => _onApplicationPauseChanged -= value;
    }

    protected override void OnPaused() => _onApplicationPauseChanged?.Invoke(true);

    protected override void OnResumed() => _onApplicationPauseChanged?.Invoke(false);
}
