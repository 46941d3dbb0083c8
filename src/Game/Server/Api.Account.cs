/*
 * Turns account, backup and progress calls into requests to the game's server, each with its
 * endpoint and fields. They go through the shared Get, Post and PostForm helpers, apart from the
 * backup upload, which builds a multipart form and hands it to Send itself. No method returns a
 * result; the answer reaches the caller through the callback. Login does more than the others: it
 * makes a session key, sends the session-signed form, and passes a backup in the answer to
 * CloudSave before its caller hears of it.
 */
using System.Globalization;
using System.Net.Http.Headers;
using Engine;

namespace Varrow.Server;

public static partial class Api
{
    /// <summary>
    /// Goes without a token, because bootstrapping asks it before sign-in. The caller learns only
    /// HasKey, not why a request failed.
    /// </summary>
    public static void Handshake(Action<bool>? callback) =>
        Get<HandshakeResponse>("handshake", "", null, response => callback?.Invoke(response.HasKey));

    /// <summary>Begins a session. A backup of the account that comes with the answer goes to the client's container.</summary>
    /// <param name="hasBackup">The provider's accounts have one.</param>
    public static void Login(string token, AuthProvider provider, bool hasBackup, Action<LoginResponse> callback)
    {
        // Comes before the form is built, so that this login's key exists when SignedDataSession
        // is read.
        CryptoUtils.CreateSessionKey();
        // The provider goes as its number, for example 2 for Google, so renumbering AuthProvider
        // would change what the server is told.
        Dictionary<string, object?> data = new()
        {
            ["token"] = token,
            ["af_id"] = Analytics.GetClient<AppsflyerAnalytics>()?.AFID ?? "",
            ["os"] = Settings.Os,
            ["device_id"] = Device.Id,
            ["device_model"] = Device.Model,
            ["auth_provider"] = (int)provider,
            ["anonymous"] = provider == AuthProvider.Anonymous,
            ["backup"] = hasBackup,
            ["version"] = Utils.GetAppVersionCode(),
            ["version_name"] = Utils.GetAppVersionName(),
            ["bundle_id"] = Utils.GetPackageName(),
            ["api_version"] = API_VERSION,
        };
        // No token goes along, since this request is what begins the session.
        PostForm<LoginResponse>("account/login", new ServerRequest(data).Build().SignedDataSession, null, response =>
        {
            // Only a successful login reaches Receive, so a failed one leaves a backup that
            // already waits untouched. Without a CloudSave the left side is null, and null !=
            // false counts as readable.
            bool isReadable = !response.IsLoginSuccess || Client.CloudSave?.Receive(response.BackupData) != false;
            // Unless the game knows that, the files of the last player here would take the backup's place.
            response.IsUnreadable = !isReadable && CloudSettings.PendingDownload;
            // Runs after Receive, so the caller can already apply the backup.
            callback(response);
        });
    }

    public static void PostLogin(string? token, Action<PostLoginResponse>? callback) => Post("account/postlogin", [], token, callback);

    public static void DeleteAccount(string? token, Action<ServerResponse>? callback) =>
        Post("account/delete_account", [], token, callback);

    public static void GetUserInfo(string? token, Action<UserInfoResponse>? callback) => Get("account/get_user_info", "", token, callback);

    /// <summary>Changes what the server tells others of the player. What is empty stays as it is.</summary>
    public static void UpdateUserInfo(string? newName, string? newAvatarId, string? token, Action<UserInfoResponse>? callback)
    {
        // Only filled fields are put in; if both are empty, the request still goes out without
        // them.
        Dictionary<string, object?> data = [];
        if (!string.IsNullOrEmpty(newName)) data["name"] = newName;
        if (!string.IsNullOrEmpty(newAvatarId)) data["avatar"] = newAvatarId;
        Post("account/update_user_info", data, token, callback);
    }

    public static void GetUsersInfo(IReadOnlyList<string> userIds, string? token, Action<UsersInfoResponse>? callback) =>
        Post("account/get_users_info", new() { ["uids"] = userIds }, token, callback);

    public static void CloudUpload(byte[] backup, Dictionary<string, object?> metadata, string? token, Action<ServerResponse>? callback)
    {
        // The signature must be computed over the same bytes that are attached below, because the
        // backup itself is not among the request's fields.
        ServerRequest request = new ServerRequest(new() { ["meta"] = metadata, ["signature"] = CryptoUtils.Sign(backup) }).Build();
        // Multipart lets raw bytes and text fields share one body. The second "data" is the file
        // name.
        MultipartFormDataContent form = new()
        {
            { new ByteArrayContent(backup) { Headers = { ContentType = new MediaTypeHeaderValue("application/octet-stream") } }, "data",
                "data" },
        };
        foreach ((string name, string value) in request.SignedData) form.Add(new StringContent(value), name);
        // PostForm takes only text fields, so the address is completed and the request sent here.
        Send(WebRequest.Post(PostProcessURLQuery(URL + "cloudsave"), form), token, callback).Forget();
    }

    /// <summary>
    /// Shares its endpoint with the upload; GET or POST tells them apart.
    /// </summary>
    public static void CloudDownload(string? token, Action<CloudDownloadResponse>? callback) => Get("cloudsave", "", token, callback);

    /// <summary>
    /// The invariant culture keeps the device's language from altering how diamondSpent is written.
    /// </summary>
    public static void Progress(ProgressData data, string? token, Action<ServerResponse>? callback) => Post("progress", new()
    {
        ["prestige"] = data.prestige,
        ["machines"] = data.machines,
        ["supervisors"] = data.supervisors,
        ["orders"] = data.orders,
        ["chests"] = data.chests,
        ["premium_chests"] = data.premiumChests,
        ["biz_chests"] = data.bizChests,
        ["diamond_spent"] = data.diamondSpent.ToString(CultureInfo.InvariantCulture),
        ["events"] = data.events,
        ["payment_sum"] = data.paymentSum,
        ["play_time"] = data.playTime,
        ["rvs"] = data.rvs,
        ["version_name"] = Utils.GetAppVersionName(),
        ["version_code"] = Utils.GetAppVersionCode(),
        ["os"] = Settings.Os,
        ["iaps"] = data.iaps,
    }, token, callback);
}
