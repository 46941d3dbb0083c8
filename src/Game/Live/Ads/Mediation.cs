using Engine;
using KZRA.Core.CallbackLists;
using Varrow;
using Varrow.Idle;

/// <summary>The game's advertisements: those that players watch for a reward, and those that come by themselves.</summary>
public static partial class Mediation
{
    private const double JustNow = 10;

    /// <summary>When the last one began or ended, by the device's clock.</summary>
    private static double _lastChange;

    private static bool _isWanted;

    static Mediation() => RunReset.Register(static () =>
    {
        (Client, SdkInitialized, IsAdShowing, _isWanted, _lastChange) = (null, false, false, false, 0);
        AdShown.Clear();
        AdDismissed.Clear();
        OnWatchInterstitialCountChanged.Clear();
        (_rewarded, _interstitials, _request, _onInterstitialEnd) = (MakeRewardedSupply(), MakeInterstitialSupply(), null, null);
    });

    /// <summary>Raised for advertisements that fill the screen.</summary>
    public static CallbackList<AdType> AdShown { get; set; } = new();

    public static CallbackList<AdType> AdDismissed { get; set; } = new();

    /// <summary>Null if there are no advertisements.</summary>
    public static AbstractMediation? Client { get; set; }

    public static bool SdkInitialized { get; private set; }

    public static bool IsAdShowing { get; private set; }

    public static bool AdJustShown => IsAdShowing || TimeUtils.CurrentSeconds - _lastChange < JustNow;

    /// <summary>The player need not watch any in this world.</summary>
    public static bool AdFree => World.Shown is { AdFree: true };

    private static long Tickets => Universe.Instance?.Tickets ?? 0;

    /// <summary>Ends when the service can bring some. They are loaded as soon as someone wants them.</summary>
    public static async Task Initialize()
    {
        if (SdkInitialized) return;
        if (Client is { } client)
        {
            ListenToRewarded(client);
            ListenToInterstitials(client);
            await client.Initialize();
        }
        SdkInitialized = true;
        EventDispatcher.Instance.Dispatch(EventType.MediationInitialized, null);
        if (_isWanted) LoadAllAds();
    }

    /// <summary>Now, or when the service is ready.</summary>
    public static void ShouldRequestLoadAds()
    {
        _isWanted = true;
        if (SdkInitialized) LoadAllAds();
    }

    private static void LoadAllAds()
    {
        _rewarded.Load();
        _interstitials.Load();
    }

    private static void Begin(AdType type)
    {
        (IsAdShowing, _lastChange) = (true, TimeUtils.CurrentSeconds);
        AdShown.Invoke(type);
    }

    private static void End(AdType type)
    {
        (IsAdShowing, _lastChange) = (false, TimeUtils.CurrentSeconds);
        AdDismissed.Invoke(type);
    }

    private static void StartSound() => EventDispatcher.Instance.Dispatch(EventType.AdsAudioStart, null);

    private static void EndSound() => EventDispatcher.Instance.Dispatch(EventType.AdsAudioFinish, null);
}
