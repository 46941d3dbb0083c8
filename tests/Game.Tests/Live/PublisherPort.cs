using System.Net;
using System.Net.Sockets;
using Services;

namespace Game.Tests.Live;

/// <summary>The publisher as other programs reach him.</summary>
internal sealed class PublisherPort(PublisherServer server) : IDisposable
{
    private HttpListener? _listener;

    public string Address { get; } = $"http://127.0.0.1:{FindPort()}/";

    /// <summary>Broken, he keeps nothing; silent, he keeps what comes and says nothing.</summary>
    public Mood Mood { get; set; }

    /// <summary>So often events have come since then.</summary>
    public int Batches { get; set; }

    public void Open()
    {
        HttpListener listener = _listener = new() { Prefixes = { Address } };
        listener.Start();
        Task.Run(() => Listen(listener));
    }

    public void Dispose() => _listener?.Close();

    private static int FindPort()
    {
        using TcpListener listener = new(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }

    private async Task Listen(HttpListener listener)
    {
        while (listener.IsListening)
        {
            try
            {
                await Answer(await listener.GetContextAsync());
            }
            catch (Exception exception) when (exception is HttpListenerException or ObjectDisposedException)
            {
                // The game did not wait, or this is the end.
            }
        }
    }

    private async Task Answer(HttpListenerContext context)
    {
        using HttpRequestMessage request = new(new(context.Request.HttpMethod),
            context.Request.Url) { Content = new StreamContent(context.Request.InputStream) };
        bool isBatch = request.RequestUri!.AbsolutePath.EndsWith("events", StringComparison.Ordinal);
        Mood mood = isBatch ? Mood : Mood.Well;
        byte[] answer = mood == Mood.Broken ? [] : await (await server.Answer(request)).Content.ReadAsByteArrayAsync();
        if (isBatch) Batches++;
        if (mood == Mood.Silent) return;
        context.Response.StatusCode = mood == Mood.Broken ? 500 : 200;
        await context.Response.OutputStream.WriteAsync(answer);
        context.Response.Close();
    }
}
