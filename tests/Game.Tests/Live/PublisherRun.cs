using Engine;
using Game.Tests.Runtime;
using Selvane.Sdk;
using Services;

namespace Game.Tests.Live;

/// <summary>The publisher's client alone, and a publisher who behaves as a test wants. It can be closed and opened again.</summary>
internal sealed class PublisherRun : HttpMessageHandler
{
    private static readonly NetworkEndpoints Endpoints = new()
    {
        PlatformUris = ["http://first/platform/", "http://second/platform/"],
        ConfigUris = ["http://first/config/"],
        MediationUris = ["http://first/mediation/"],
    };

    private readonly string _folder = TestFolder.New();
    private GameRun? _run;

    public PublisherRun(bool isAccepted = true)
    {
        Server = new(Path.Combine(_folder, "server"));
        Open();
        if (isAccepted) Terms.Settle();
    }

    public PublisherServer Server { get; }

    /// <summary>Answers in place of the publisher, unless it says null. One without a status never comes.</summary>
    public Func<HttpRequestMessage, HttpResponseMessage?> Trouble { get; set; } = static _ => null;

    /// <summary>In seconds, before he answers.</summary>
    public double Delay { get; set; }

    /// <summary>The questions since the start.</summary>
    public List<(Uri Address, string Text)> Asked { get; } = [];

    public SelvaneSdkRoot Root { get; private set; } = null!;

    public IEnumerable<string> Names => Server.Events.Values.Select(static told => told.GetProperty("event_name").GetString()!);

    /// <summary>What was sent to addresses with this end.</summary>
    public IEnumerable<string> AskedFor(string end) =>
        Asked.Where(asked => asked.Address.AbsolutePath.EndsWith(end, StringComparison.Ordinal)).Select(static asked => asked.Text);

    public void Open(NetworkEndpoints? endpoints = null)
    {
        DateTime now = _run == null ? new(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc) : WallClock.UtcNow;
        _run?.Dispose();
        Asked.Clear();
        _run = new(folder: Path.Combine(_folder, "game"));
        WallClock.UtcNow = now;
        WebRequest.Server = this;
        Root = new(endpoints: endpoints ?? Endpoints);
    }

    public void Start() => Root.Start("{}").Forget();

    public void Play(double seconds, double step = 0.1)
    {
        for (double end = FrameTime.RealSeconds + seconds; FrameTime.RealSeconds < end - 1e-6;)
        {
            _run!.Frame(step);
            // Late answers come from another thread.
            if (Delay > 0) Thread.Sleep(1);
        }
    }

    /// <summary>For what other threads bring, however busy the computer is.</summary>
    public void Until(Func<bool> condition) => _run!.Until(condition);

    public void SetFocus(bool hasFocus) => _run!.SetFocus(hasFocus);

    /// <summary>All that is kept is on disk.</summary>
    public static void Write() => Files.WriteInBackground(static () => { }).Wait();

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
    {
        Asked.Add((request.RequestUri!, request.Content == null ? "" : await request.Content.ReadAsStringAsync(stop)));
        if (Delay > 0) await MainThread.RealSeconds(Delay, stop);
        HttpResponseMessage? trouble = Trouble(request);
        if (trouble is { StatusCode: 0 }) await Task.Delay(Timeout.Infinite, stop);
        return trouble ?? await Server.Answer(request);
    }

    protected override void Dispose(bool disposing) => _run!.Dispose();
}
