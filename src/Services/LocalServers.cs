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

    private readonly Dictionary<string, Func<string>> _pages = new() { ["/time"] = TimeServer.Answer };

    public LocalServers() : base(new SocketsHttpHandler { UseCookies = false, AutomaticDecompression = DecompressionMethods.All }) { }

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        if (request.RequestUri!.Host != Host) return base.SendAsync(request, cancellationToken);
        HttpResponseMessage answer = _pages.TryGetValue(request.RequestUri.AbsolutePath, out Func<string>? page)
            ? new(HttpStatusCode.OK) { Content = new StringContent(page(), Encoding.UTF8, "application/json") }
            : new(HttpStatusCode.NotFound);
        return Task.FromResult(answer);
    }
}
