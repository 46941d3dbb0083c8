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
