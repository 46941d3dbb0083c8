using Engine;

namespace Varrow.Server;

/// <summary>May be a backup of the player's save files, as it is, with its signature in a header.</summary>
public abstract class BackupResponse : ServerResponse
{
    /// <summary>Null if the server has none.</summary>
    public byte[]? BackupData { get; private set; }

    public bool HasCloudSave => BackupData != null;

    /// <summary>A backup came but is not the server's, or was damaged on its way.</summary>
    protected bool IsForged { get; private set; }

    internal override void Read(WebRequest request)
    {
        base.Read(request);
        if (IsNetworkError || IsError || request.Header("Signature") is not { } signature) return;
        ValidSignature = request.Bytes.Length > 0 && CryptoUtils.IsSignature(signature, request.Bytes);
        IsForged = !ValidSignature;
        if (ValidSignature) BackupData = request.Bytes;
        else Logger.ServerLogError(GetType().ToString(), "The backup's signature is wrong.");
    }
}

public sealed class CloudDownloadResponse : BackupResponse
{
    public bool IsDownloadSuccess => HasCloudSave || !IsNetworkError && ErrorCode == ErrorCode.ErrorBackupNotFound;
}
