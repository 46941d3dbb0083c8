using System.Globalization;

namespace Varrow.Server;

public sealed class PostLoginResponseData(PostLoginResponse response) : ResponseData(response)
{
    public IReadOnlyList<IAPAddData> IAPAdds { get; } =
        [.. response.IAPAdds.Select(entry => new IAPAddData(entry as Dictionary<string, object?> ?? []))];

    public string DeleteRequestStatus { get; } = response.IsError || response.IsNetworkError ? "unknown" : response.DeleteRequestStatus;
}

/// <summary>A purchase that the server remembers.</summary>
public sealed class IAPAddData(Dictionary<string, object?> entry)
{
    public string Id { get; } = entry.GetText("id");

    public string State { get; } = entry.GetText("state");

    public double AddTime { get; } = entry.GetNumber("add_time");
}

public sealed class UserInfoResponseData(UserInfoResponse response) : ResponseData(response)
{
    public string Username { get; } = response.Username;

    public string AvatarID { get; } = response.AvatarID;
}

public sealed class UsersInfoResponseData(UsersInfoResponse response) : ResponseData(response)
{
    public IReadOnlyList<Entry> Results { get; } =
        [.. response.Results.Select(entry => new Entry(entry as Dictionary<string, object?> ?? []))];

    public sealed class Entry(Dictionary<string, object?> entry)
    {
        public string UserID { get; } = entry.GetText("uid");

        public string Name { get; } = entry.GetText("name");

        public string Avatar { get; } = entry.GetText("avatar");

        public string Error { get; } = entry.GetText("error");
    }
}

public sealed class RemoteConfigResponseData(ServerResponse response) : ResponseData(response)
{
    public IReadOnlyDictionary<string, object?> Config { get; } = response.GetDictionary("r/remoteconfig") ?? [];

    public string GetValue(string key, string defaultValue) =>
        Config.TryGetValue(key, out object? value) ? Convert.ToString(value, CultureInfo.InvariantCulture) ?? "" : defaultValue;
}
