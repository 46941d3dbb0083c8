namespace RemoteConfig;

/// <summary>A part of the game that the makers can change from afar.</summary>
public interface IRemoteConfigSystem
{
    bool IsReady { get; }

    /// <summary>Begins to get ready, which may take a while: see <see cref="IsReady"/>.</summary>
    void Init();

    /// <summary>Clears what it has built.</summary>
    void Terminate();
}

public interface IRemoteDownloadTriggerable
{
    /// <summary>Fetches now what would else wait until it is shown.</summary>
    void TriggerDownload();
}
