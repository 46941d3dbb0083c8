/*
 * Swaps the handler behind WebRequest.Server for one that fails each request, and later puts the
 * earlier handler back. The handler and the mode are static, so all instances share one switch.
 */
using Engine;
using Varrow;

/// <summary>Cuts the game off from all servers, and connects it again.</summary>
public sealed class DebugPanel_InternetTools : ADataProvider
{
    [RunState] private static HttpMessageHandler? _connected;

    public enum Modes
    {
        Normal = 0,
        FakeBroken = 1,
    }

    [field: RunState] public static Modes Mode { get; private set; }

    public string ModeName => $"{Mode}";

    public void Cut() => SwitchMode(Modes.FakeBroken);

    public void Connect() => SwitchMode(Modes.Normal);

    private void SwitchMode(Modes mode)
    {
        // A second cut in a row would otherwise store the broken handler as the one to restore.
        if (mode == Mode) return;
        Mode = mode;
        if (mode == Modes.Normal) WebRequest.Server = _connected;
        else (_connected, WebRequest.Server) = (WebRequest.Server, new BrokenNetwork());
        TriggerChangedAll();
    }

    private sealed class BrokenNetwork : HttpMessageHandler
    {
        /// <summary>
        /// Returns a failed task instead of throwing, so the error surfaces where the request is
        /// awaited.
        /// </summary>
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
            Task.FromException<HttpResponseMessage>(new HttpRequestException("The connection is cut."));
    }
}
