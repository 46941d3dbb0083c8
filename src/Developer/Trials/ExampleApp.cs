/*
 * Drives the publisher's SDK through one root object: start, configuration, tracking and stop.
 * Either start button leads to Begin, which creates the root at the first call and reuses it
 * afterwards, then sends the opening events once the start and the configuration request are done.
 * The status properties read from the root and fall back to a default before it exists, and
 * tracking does nothing until then.
 */
using System.Numerics;
using Engine;
using Varrow;

namespace Selvane.Sdk.Example;

/// <summary>A small game that tells the publisher everything.</summary>
public sealed class ExampleApp : ADataProvider
{
    [Needed] public SelvaneSDKSettings settings = null!;
    [Needed] public NetworkEndpoints endpoints = null!;

    /// <summary>Takes effect without an answer.</summary>
    public string defaultConfig = "{}";

    /// <summary>
    /// Set by Begin before its first await, so it can be there while the start is still under way;
    /// IsInitialized tells the two apart.
    /// </summary>
    private SelvaneSdkRoot? _root;
    private int _currentGold;

    public string Status => _root is { IsInitialized: true } ? "Initialized" : "Not Initialized";

    /// <summary>By the publisher's clock.</summary>
    public string SessionStart => _root is { StartServerTime.Year: > 1 } ? _root.StartServerTime.ToString("u") : "-";

    public int Waiting => _root?.Waiting.Count ?? 0;

    /// <summary>However it is laid out.</summary>
    public string Config => string.Join(' ', _root?.Config?.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries) ?? ["-"]);

    /// <summary>
    /// Comes from the terms alone and doesn't hold a start back here.
    /// </summary>
    public bool MustAccept => !Terms.AreSettled;

    public void Accept() => Terms.Settle();

    public void StartOnline() => Begin(offline: false).Forget();

    public void StartOffline() => Begin(offline: true).Forget();

    public void Stop() => _root?.Stop();

    public void TrackCurrencyGet()
    {
        const int Gain = 100;
        // Raised before tracking, so the event carries the gain and the balance that already
        // includes it: 100 and 100 the first time, 100 and 200 the second. Stop leaves the balance
        // as it is.
        _currentGold += Gain;
        _root?.TrackCurrencyGet("Example", EventPlacementType.Main, EventCurrencyType.Hard, "Gold", new BigInteger(Gain), new BigInteger(_currentGold));
    }

    /// <summary>What the sawmill itself has no use for.</summary>
    public void TrackOthers()
    {
        _root?.TrackAdShow("Example", EventPlacementType.Main, EventAdFormat.Banner, isAvailable: true);
        _root?.TrackAdConfirmationWindow("Example", EventPlacementType.Main, EventAdFormat.Banner, isAvailable: true);
        _root?.TrackAdClick("Example", EventPlacementType.Main, EventAdFormat.Banner, isAvailable: true);
        _root?.TrackQuest(QuestProgress.Complete, 1, "Example", QuestType.Daily);
        _root?.TrackResourcesGet("Main", "tool", "saw", "Example", "gift", 2, 2);
        _root?.TrackResourcesSpend("Main", "tool", "saw", "Example", "tree", 1, 1);
    }

    /// <summary>The next start tells of it.</summary>
    public void Hang() => Thread.Sleep(TimeSpan.FromSeconds(7));

    private async Task Begin(bool offline)
    {
        // Once the root exists, assigning other settings or endpoints to the fields has no effect
        // on it.
        _root ??= new(settings, endpoints);
        await _root.Start(defaultConfig, offline);
        await _root.RequestConfig();
        // The launch event goes out after the configuration request has been awaited, and ahead of
        // the level and loading events. An offline start sends it without the extra values.
        _root.TrackLaunch(100, 50, 5,
            offline ? null : new Dictionary<string, object?> { ["testKey1"] = "value1", ["testKey2"] = 657f, ["json"] = defaultConfig });
        _root.TrackLevel("ExampleLevel", 5, levelEnd: true);
        _root.TrackGameLoadFinish();
    }
}
