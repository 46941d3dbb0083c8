using Engine;
using KZRA.Core.CallbackLists;
using Varrow;

// Advertisements that come by themselves, no more often than the publisher allows.
public static partial class Mediation
{
    private const string WatchInterstitialKey = "_watch_interstitial_count_";

    private static AdSupply _interstitials = MakeInterstitialSupply();
    private static Action<bool>? _onInterstitialEnd;

    public static CallbackList<int> OnWatchInterstitialCountChanged { get; set; } = new();

    public static int WatchInterstitialCount
    {
        get => Preferences.GetInt(WatchInterstitialKey);
        private set => Preferences.SetInt(WatchInterstitialKey, value);
    }

    public static bool IsInterstitialAvaliable => Client is { IsInterstitialAvailable: true };

    /// <summary>Why the last one came.</summary>
    public static InterstitialAdTriggerTypes LastInterstitialAdType { get; private set; }

    /// <summary>Shows one if it is time for it.</summary>
    /// <param name="final">Called at the end, with whether the player has seen one.</param>
    public static void TriggerInterstitialEvent(InterstitialAdTriggerTypes triggerType, Action<bool>? final = null)
    {
        if (IsAdShowing || !InterstitialAdsStatic.Strategy.ShouldShowInterstitial() || !IsInterstitialAvaliable)
        {
            Logger.Log(nameof(Mediation), "No interstitial now, triggerType={0}", triggerType);
            final?.Invoke(false);
            return;
        }
        (_onInterstitialEnd, LastInterstitialAdType) = (final, triggerType);
        Analytics.OnInterstitialAdStart(triggerType);
        Begin(AdType.Interstitial);
        Client!.ShowInterstitial();
    }

    private static AdSupply MakeInterstitialSupply() => new("Interstitial", longestPause: 25, static () => Client?.LoadInterstitial());

    private static void ListenToInterstitials(AbstractMediation client)
    {
        client.OnInterstitialLoadedEvent += static () => _interstitials.HandleLoaded();
        client.OnInterstitialLoadFailedEvent += static () =>
        {
            _interstitials.LoadLater();
            Analytics.OnInterstitialAdError(InterstitialAdTriggerTypes.None, "Load");
        };
        client.OnInterstitialDisplayedEvent += static () =>
        {
            WatchInterstitialCount++;
            OnWatchInterstitialCountChanged.Invoke(WatchInterstitialCount);
            StartSound();
            Analytics.OnInterstitialStarted();
        };
        client.OnInterstitialDisplayFailedEvent += static () =>
        {
            Analytics.OnInterstitialAdError(LastInterstitialAdType, "Display");
            EndInterstitial(wasShown: false);
        };
        client.OnInterstitialClickedEvent += Analytics.OnInterstitialClicked;
        client.OnInterstitialExpiredEvent += static () => _interstitials.Load();
        client.OnInterstitialDismissedEvent += static () =>
        {
            InterstitialAdsStatic.Strategy.OnInterstitialShown();
            EndInterstitial(wasShown: true);
            EndSound();
            Analytics.OnInterstitialAdFinish(LastInterstitialAdType);
        };
    }

    private static void EndInterstitial(bool wasShown)
    {
        End(AdType.Interstitial);
        _interstitials.Load();
        Action<bool>? final = _onInterstitialEnd;
        _onInterstitialEnd = null;
        final?.Invoke(wasShown);
    }
}
