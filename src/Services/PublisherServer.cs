using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Services;

/// <summary>
/// The publisher: knows what can be changed from afar (the file beside this one), the newest version and, for games that tell him, what
/// happens in them.
/// </summary>
internal sealed class PublisherServer(string folder)
{
    private static readonly Lazy<string> Config = new(static () =>
    {
        using StreamReader reader = new(typeof(PublisherServer).Assembly.GetManifestResourceStream("remote-config.json")!);
        return reader.ReadToEnd();
    });

    private readonly KeptFile<Dictionary<string, JsonElement>> _events = new(folder, "publisher.json");

    /// <summary>What games have told, by its id. However often it is told, it counts once.</summary>
    public IReadOnlyDictionary<string, JsonElement> Events => _events.Content;

    public string NewestVersion { get; set; } = Utils.GetAppVersionName();

    /// <summary>Under which name the player's videos are sold, and whether that counts at once.</summary>
    public (string Name, bool Exists) AdUnit { get; set; }

    /// <summary>Loses an event before it was kept, to try that out.</summary>
    public void Forget(string uuid) => _events.Content.Remove(uuid);

    public async Task<HttpResponseMessage> Answer(HttpRequestMessage request)
    {
        string body = request.Content == null ? "" : await request.Content.ReadAsStringAsync();
        return LocalServers.Json(request.RequestUri!.AbsolutePath.TrimEnd('/').Split('/')[^1] switch
        {
            "start" => Write(new { player_id = Guid.NewGuid(), node_id = "1", session_id = Guid.NewGuid() }),
            "config_info" => Write(new { layer = "device" }),
            "config" => HasConfig(request) ? Write(new { reuse_current_config = true }) : Config.Value,
            "updater" => Write(new { bundle_version = NewestVersion, platform = "android" }),
            "events" => Take(JsonSerializer.Deserialize<JsonElement[]>(body)!),
            "confirmation" => Confirm(JsonSerializer.Deserialize<Dictionary<string, string[]>>(body)!["event_uuids"]),
            "device_funnel" => Write(new { ad_unit = AdUnit.Name, exists = AdUnit.Exists, request_id = Guid.NewGuid() }),
            _ => "{}",
        });
    }

    private static string Write<T>(T answer) => JsonSerializer.Serialize(answer);

    private static bool HasConfig(HttpRequestMessage request) => request.Headers.TryGetValues("CacheTag", out IEnumerable<string>? tags)
        && tags.Contains(Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(Config.Value))));

    private string Take(JsonElement[] events)
    {
        foreach (JsonElement told in events) _events.Content[told.GetProperty("event_uuid").GetString()!] = told;
        _events.Save();
        return "{}";
    }

    private string Confirm(string[] uuids)
    {
        ILookup<bool, string> known = uuids.ToLookup(Events.ContainsKey);
        return Write(new { confirmed_event_uuids = known[true], unconfirmed_event_uuids = known[false] });
    }
}
