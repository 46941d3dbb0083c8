/*
 * Carries a request from its endpoint to the callback. Get and PostForm complete the address, Post
 * signs its data first, and both ways end in Send, which adds the token and the time limit, waits,
 * and fills a typed response. The callback runs after a failure too, so callers must judge by the
 * response. Addresses begin with URL, which throws until Initialize has chosen a server.
 */
using Engine;

namespace Varrow.Server;

public static partial class Api
{
    /// <summary>Adds what every address tells: the version that the game speaks and the player's country.</summary>
    public static string PostProcessURLQuery(string address) =>
        AddToQuery(AddToQuery(address, "_v", API_VERSION.ToString()), "_coun", CountryCode);

    /// <summary>
    /// A pair that the address already has wins over the one given here. The value goes in
    /// unescaped, so it must already fit a query.
    /// </summary>
    private static string AddToQuery(string address, string name, string value)
    {
        if (address.Contains(name + "=", StringComparison.Ordinal)) return address;
        // Get leaves a bare "?" at the end when its query is empty, so "handshake?" becomes
        // "handshake?_v=13&_coun=zz"; "progress" has none and gets its "?" here.
        string separator = !address.Contains('?') ? "?" : address[^1] is '&' or '?' ? "" : "&";
        return $"{address}{separator}{name}={value}";
    }

    /// <param name="token">The token of the player who is signed in; empty for a question that anyone may ask.</param>
    internal static void Get<T>(string endpoint, string query, string? token, Action<T>? callback) where T : ServerResponse, new() =>
        Send(WebRequest.Get(PostProcessURLQuery($"{URL}{endpoint}?{query}")), token, callback).Forget();

    /// <summary>
    /// Uses SignedData; Login needs the session variant and therefore calls PostForm itself.
    /// </summary>
    internal static void Post<T>(string endpoint, Dictionary<string, object?> data, string? token, Action<T>? callback)
        where T : ServerResponse, new() => PostForm(endpoint, new ServerRequest(data).Build().SignedData, token, callback);

    private static void PostForm<T>(string endpoint, Dictionary<string, string> form, string? token, Action<T>? callback)
        where T : ServerResponse, new() => Send(WebRequest.Post(PostProcessURLQuery(URL + endpoint), form), token, callback).Forget();

    /// <summary>Asks once; whoever wants more tries again.</summary>
    private static async Task Send<T>(WebRequest request, string? token, Action<T>? callback) where T : ServerResponse, new()
    {
        // Keeps the request alive until it has been read, logged and answered.
        using (request)
        {
            if (!string.IsNullOrEmpty(token)) request.SetHeader("Authorization", "Token " + token);
            request.TimeLimit = DefaultTimeout;
            await request.Send();
            // Made and filled whatever the result was, so the callback never gets null.
            T response = new();
            response.Read(request);
            // Comes before the callback, so the client has been told of the ended session when the
            // caller reacts.
            if (response.IsSessionOver) Client.OnSessionExpired(response.ErrorCode);
            if (request.Result != WebResult.Success) Logger.ServerLogError(nameof(Api), $"{request.Description}: {request.Error}");
            callback?.Invoke(response);
        }
    }
}
