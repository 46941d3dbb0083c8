using Engine;

namespace Varrow.Server;

/// <summary>What the server knows of an account that has just signed in.</summary>
public sealed class PostLoginResponse : ServerResponse
{
    public List<object?> IAPAdds => GetList("r/iaps");

    public string DeleteRequestStatus => GetString("r/delete_request");
}

public sealed class UserInfoResponse : ServerResponse
{
    public string Username => GetString("r/name");

    public string AvatarID => GetString("r/avatar");
}

public sealed class UsersInfoResponse : ServerResponse
{
    public List<object?> Results => GetList("r/results");
}

public sealed class LoginResponse : BackupResponse
{
    /// <summary>There is a backup, but this version can't read it.</summary>
    internal bool IsUnreadable { get; set; }

    /// <summary>The session has begun. An account without a backup is as good as any, but one that can't be read is not.</summary>
    public bool IsLoginSuccess =>
        !IsNetworkError && !IsForged && !IsUnreadable && (IsSuccess || HasCloudSave || ErrorCode == ErrorCode.ErrorBackupNotFound);
}

/// <summary>Brings the server's public key.</summary>
public sealed class HandshakeResponse : ServerResponse
{
    public string PublicKey => GetString("r/public_key");

    /// <summary>Without its key, nobody can sign in.</summary>
    public bool HasKey { get; private set; }

    internal override void Read(WebRequest request)
    {
        base.Read(request);
        HasKey = IsSuccess && CryptoUtils.TrySetPublicKey(PublicKey);
    }
}
