using System.Net;
using System.Text;

namespace Services;

/// <summary>
/// The outside parties that live within the program, on a host of their own. Whatever is asked of another host goes to the network,
/// so an address in the content files is all it takes to leave them.
/// </summary>
public sealed class LocalServers : DelegatingHandler
{
    public const string Host = "sawmill.local";

    /// <summary>The first part of a path says who is asked.</summary>
    private readonly Dictionary<string, Func<HttpRequestMessage, Task<HttpResponseMessage>>> _parties;

    private readonly Moods _moods;

    /// <param name="folder">Where the servers keep what must last.</param>
    public LocalServers(string folder, Moods moods)
        : base(new SocketsHttpHandler { UseCookies = false, AutomaticDecompression = DecompressionMethods.All })
    {
        _moods = moods;
        Identity = new(folder, moods);
        GameServer game = new(folder, Identity);
        PublisherServer publisher = new(folder);
        _parties = new()
        {
            ["time/"] = static _ => Task.FromResult(Json(TimeServer.Answer())),
            ["country/"] = static _ => Task.FromResult(Json("""{"status": "success", "countryCode": "zz"}""")),
            ["config/"] = publisher.Answer,
            ["publisher/"] = publisher.Answer,
            // Some of his questions go to the top of the host.
            ["config_info/"] = publisher.Answer,
            ["node/"] = publisher.Answer,
            ["game/"] = game.Answer,
            ["makers/"] = static request => Task.FromResult(File(request.RequestUri!.AbsolutePath[1..])),
        };
    }

    /// <summary>Vouches for the players.</summary>
    public LocalIdentity Identity { get; }

    internal static HttpResponseMessage Json(string text) =>
        new(HttpStatusCode.OK) { Content = new StringContent(text, Encoding.UTF8, "application/json") };

    /// <summary>What the makers show in the game without changing it, such as the look of a sale.</summary>
    private static HttpResponseMessage File(string name) => typeof(LocalServers).Assembly.GetManifestResourceStream(name) is { } file
        ? new(HttpStatusCode.OK) { Content = new StreamContent(file) } : new(HttpStatusCode.NotFound);

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
    {
        if (request.RequestUri!.Host != Host) return await base.SendAsync(request, stop);
        string path = request.RequestUri.AbsolutePath[1..];
        switch (_moods.Of(path))
        {
            case Mood.Silent:
                await Task.Delay(Timeout.Infinite, stop);
                break;
            case Mood.Broken:
                return new(HttpStatusCode.InternalServerError);
            case Mood.Garbage:
                return Json("<html>Welcome to our hotel!</html>");
        }
        Func<HttpRequestMessage, Task<HttpResponseMessage>>? party =
            _parties.FirstOrDefault(p => (path + "/").StartsWith(p.Key, StringComparison.Ordinal)).Value;
        return party == null ? new(HttpStatusCode.NotFound) : await party(request);
    }
}
