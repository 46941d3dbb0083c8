using Engine;

namespace RemoteConfig;

/// <summary>Starts all that the makers can change from afar.</summary>
public sealed class RemoteConfigHub : AuthoredAsset
{
    /// <summary>In seconds: whoever needs longer goes on without anyone waiting.</summary>
    private const double TimeLimit = 15;

    /// <summary>In the order in which they start.</summary>
    [Authored] private readonly List<AuthoredAsset> _remoteConfigs = [];

    public void Init(Action? onComplete) => InitAsync(onComplete).Forget();

    public async Task InitAsync(Action? onComplete)
    {
        List<IRemoteConfigSystem> pending = [];
        foreach (AuthoredAsset asset in _remoteConfigs) Start(asset, pending);
        await MainThread.Until(() => AreReady(pending), TimeLimit);
        foreach (IRemoteConfigSystem late in pending) Logger.Error<RemoteConfigHub>("{0} takes too long", late);
        onComplete?.Invoke();
    }

    public void Terminate()
    {
        foreach (IRemoteConfigSystem system in _remoteConfigs.OfType<IRemoteConfigSystem>()) system.Terminate();
    }

    /// <summary>One that fails leaves the others alone: the game can do without any of them.</summary>
    private static void Start(AuthoredAsset asset, List<IRemoteConfigSystem> pending)
    {
        try
        {
            Logger.Log<RemoteConfigHub>("Initializing {0}. t={1}", asset, FrameTime.Seconds);
            IRemoteConfigSystem system = (IRemoteConfigSystem)asset;
            system.Init();
            pending.Add(system);
        }
        catch (Exception exception)
        {
            Logger.Error<RemoteConfigHub>("Error while initing {0}", asset);
            Log.Exception(exception);
        }
    }

    private static bool AreReady(List<IRemoteConfigSystem> pending)
    {
        pending.RemoveAll(IsReady);
        return pending.Count == 0;
    }

    private static bool IsReady(IRemoteConfigSystem system)
    {
        if (system.IsReady) Logger.Log<RemoteConfigHub>("Initialized {0}. t={1}", system, FrameTime.Seconds);
        return system.IsReady;
    }
}
