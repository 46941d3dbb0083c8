using System.Text.Json;
using Engine;

namespace Selvane.Sdk;

/// <summary>How the publisher's client came by a configuration.</summary>
public enum ConfigLoadType
{
    Downloaded = 0,
    Default = 1,
    Saved = 2,
    Reuse = 3,
    None = 4,
}

/// <summary>The publisher's client: tells him what happens in the game, and fetches what he and the makers have set from afar. Nobody waits for him.</summary>
public sealed partial class SelvaneSdkRoot
{
    private const string AttributionKey = "AttributionInfo";

    /// <summary>In seconds.</summary>
    private const double ShortestFocus = 20, LongestSession = 86400, HeartbeatInterval = 60;

    private readonly ConfigLoader _configLoader;

    /// <summary>Null if nobody takes events.</summary>
    private readonly NetworkManager? _network;

    private ANRSupervisor? _watch;

    private CancellationTokenSource _running = new();
    private DateTime _focusStart = WallClock.UtcNow, _focusEnd = WallClock.UtcNow;

    /// <param name="settings">The game's own settings, if left out.</param>
    /// <param name="endpoints">The game's own endpoints, if left out.</param>
    public SelvaneSdkRoot(SelvaneSDKSettings? settings = null, NetworkEndpoints? endpoints = null)
    {
        LoadTimeTracker.TrackSelvaneSdkRootInitTime();
        ApplicationCallbackListener = new SceneObject(nameof(SelvaneSdkRoot)).Add<ApplicationCallbackListener>();
        ApplicationCallbackListener.OnApplicationFocusEvent += OnApplicationFocus;
        ApplicationCallbackListener.OnDestroyEvent += Stop;
        AppKnowledge = new(this, settings ?? SelvaneSDKSettings.Instance, endpoints ?? NetworkEndpoints.Instance);
        EventFactory = new(AppKnowledge);
        _configLoader = new(this);
        if (AppKnowledge.Endpoints.PlatformUris.Length == 0) return;
        _network = new(this);
        WatchForHangs();
    }

    public LoadTimeTracker LoadTimeTracker { get; } = new();

    public ApplicationCallbackListener ApplicationCallbackListener { get; }

    public AppKnowledge AppKnowledge { get; }

    public EventFactory EventFactory { get; }

    /// <summary>Where the player came from: an advertisement, its id and its campaign. Null until somebody has told.</summary>
    public IReadOnlyDictionary<string, string?>? Info { get; private set; } = Preferences.GetRecord<Dictionary<string, string?>>(AttributionKey);

    /// <summary>What the publisher hasn't got yet.</summary>
    public IReadOnlyList<EventData> Waiting => _network?.Waiting ?? [];

    /// <summary>A session has begun, whether or not the publisher has answered.</summary>
    public bool IsInitialized { get; private set; }

    public DateTime SessionStartTime { get; internal set; } = WallClock.UtcNow;

    /// <summary>The publisher's clock when the session began.</summary>
    public DateTime StartServerTime { get; internal set; }

    /// <param name="defaultConfig">Takes effect if nothing is known from afar.</param>
    /// <param name="offline">Begins without a question to any server.</param>
    /// <returns>Ends when there is a session.</returns>
    public async Task Start(string defaultConfig, bool offline = false)
    {
        _running.Cancel();
        _running = new();
        _configLoader.Setup(defaultConfig, offline).Forget();
        if (_network != null)
        {
            WatchForHangs();
            TrackANR();
            KeepBeating(_running.Token).Forget();
            if (!offline)
            {
                _network.Start(_running.Token).Forget();
                await MainThread.Until(() => _network.Initialized, _running.Token);
                TryTrackInstall();
            }
        }
        IsInitialized = true;
    }

    public void Stop()
    {
        _running.Cancel();
        _watch?.Dispose();
        IsInitialized = false;
    }

    /// <param name="conversion">What the attribution service knows. Silence changes nothing.</param>
    public void OnReceivedAttribution(IReadOnlyDictionary<string, string> conversion)
    {
        Dictionary<string, string?> info = new()
        {
            ["af_ad"] = conversion.GetValueOrDefault("af_ad"),
            ["af_ad_id"] = conversion.GetValueOrDefault("af_ad_id"),
            ["campaign"] = conversion.GetValueOrDefault("campaign"),
        };
        if (Info != null && info.Values.All(string.IsNullOrEmpty)) return;
        Info = info;
        string text = JsonSerializer.Serialize(info);
        if (text == Preferences.GetText(AttributionKey)) return;
        Preferences.SetText(AttributionKey, text);
        TrackAttribution(info["af_ad"], info["af_ad_id"], info["campaign"]);
    }

    private void OnApplicationFocus(bool hasFocus)
    {
        DateTime now = WallClock.UtcNow;
        TimeSpan passed = now - (hasFocus ? _focusEnd : _focusStart);
        if (hasFocus) _focusStart = now;
        else _focusEnd = now;
        if (hasFocus && (now - SessionStartTime).TotalSeconds > LongestSession) _network?.RequestSession().Forget();
        if (passed.TotalSeconds >= ShortestFocus) TrackFocusEvent(hasFocus ? FocusReason.FocusIn : FocusReason.FocusOut, _focusStart, _focusEnd);
    }

    /// <summary>Tells how the game is doing.</summary>
    private async Task KeepBeating(CancellationToken stop)
    {
        for (bool wasLow = false; ; await MainThread.RealSeconds(HeartbeatInterval, stop))
        {
            TrackHeartBeat();
            GCMemoryInfo memory = GC.GetGCMemoryInfo();
            bool isLow = memory.MemoryLoadBytes > memory.HighMemoryLoadThresholdBytes;
            if (isLow && !wasLow) TrackLowMemory();
            wasLow = isLow;
        }
    }
}
