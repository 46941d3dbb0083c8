namespace RemoteConfig;

public interface IRemoteDownloadTriggerable
{
    /// <summary>Fetches now what would else wait until it is shown.</summary>
    void TriggerDownload();
}
