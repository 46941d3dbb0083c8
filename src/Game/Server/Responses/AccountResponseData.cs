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
    public string Id { get; } = entry.GetValueOrDefault("id") as string ?? "";

    public string State { get; } = entry.GetValueOrDefault("state") as string ?? "";

    public double AddTime { get; } = Convert.ToDouble(entry.GetValueOrDefault("add_time") ?? 0, CultureInfo.InvariantCulture);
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
        public string UserID { get; } = entry.GetValueOrDefault("uid") as string ?? "";

        public string Name { get; } = entry.GetValueOrDefault("name") as string ?? "";

        public string Avatar { get; } = entry.GetValueOrDefault("avatar") as string ?? "";

        public string Error { get; } = entry.GetValueOrDefault("error") as string ?? "";
    }
}

public sealed class RemoteConfigResponseData(ServerResponse response) : ResponseData(response)
{
    public IReadOnlyDictionary<string, object?> Config { get; } = response.GetDictionary("r/remoteconfig") ?? [];

    public string GetValue(string key, string defaultValue) =>
        Config.TryGetValue(key, out object? value) ? Convert.ToString(value, CultureInfo.InvariantCulture) ?? "" : defaultValue;
}
