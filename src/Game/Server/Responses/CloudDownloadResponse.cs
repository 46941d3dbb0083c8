namespace Varrow.Server;

public sealed class CloudDownloadResponse : BackupResponse
{
    public bool IsDownloadSuccess => HasCloudSave || !IsNetworkError && ErrorCode == ErrorCode.ErrorBackupNotFound;
}
