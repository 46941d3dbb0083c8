using Engine;
using Varrow;

/// <summary>Cuts the game off from all servers, and connects it again.</summary>
public sealed class DebugPanel_InternetTools : ADataProvider
{
    private static HttpMessageHandler? _connected;

    static DebugPanel_InternetTools() => RunReset.Register(static () => (Mode, _connected) = (Modes.Normal, null));

    public enum Modes
    {
        Normal = 0,
        FakeBroken = 1,
    }

    public static Modes Mode { get; private set; }

    public string ModeName => $"{Mode}";

    public void SwitchMode()
    {
        if (Mode == Modes.Normal) (Mode, _connected, WebRequest.Server) = (Modes.FakeBroken, WebRequest.Server, new BrokenNetwork());
        else (Mode, WebRequest.Server) = (Modes.Normal, _connected);
        TriggerChangedAll();
    }

    private sealed class BrokenNetwork : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
            Task.FromException<HttpResponseMessage>(new HttpRequestException("The connection is cut."));
    }
}
