namespace Varrow.Server;

public sealed class LoginResponse : BackupResponse
{
    /// <summary>The session has begun. An account without a backup is as good as any, but one that can't be read is not.</summary>
    public bool IsLoginSuccess =>
        !IsNetworkError && !IsForged && (IsSuccess || HasCloudSave || ErrorCode == ErrorCode.ErrorBackupNotFound);
}
