namespace Varrow.Server;

public sealed class LoginResponse : BackupResponse
{
    /// <summary>There is a backup, but this version can't read it.</summary>
    internal bool IsUnreadable { get; set; }

    /// <summary>The session has begun. An account without a backup is as good as any, but one that can't be read is not.</summary>
    public bool IsLoginSuccess =>
        !IsNetworkError && !IsForged && !IsUnreadable && (IsSuccess || HasCloudSave || ErrorCode == ErrorCode.ErrorBackupNotFound);
}
