using Engine;
using Varrow;
using Varrow.Idle;

/// <summary>Advertisements that players watch for a reward. Those who need not watch any are rewarded at once.</summary>
public static partial class Mediation
{
    private const string WatchVideoKey = "_watch_video_count_";

    /// <summary>In seconds; it grows by one with every try that fails.</summary>
    private const int LongestPause = 15;

    private static Request? _request;
    private static int _pause;
    private static bool _isLoadPlanned;

    static Mediation() => RunReset.Register(static () =>
    {
        (Client, SdkInitialized, IsAdShowing, _request, _pause, _isLoadPlanned) = (null, false, false, null, 0, false);
        (AdShown, AdDismissed) = (null, null);
    });

    /// <summary>Only for those that fill the screen.</summary>
    public static event Action<AdType>? AdShown;

    public static event Action<AdType>? AdDismissed;

    /// <summary>Null if there are no advertisements.</summary>
    public static AbstractMediation? Client { get; set; }

    public static bool SdkInitialized { get; private set; }

    public static bool IsAdShowing { get; private set; }

    public static bool ShouldShowAds => true;

    /// <summary>The player can have a reward for a video, or without one.</summary>
    public static bool IsRewardedAvailable => AdFree || Tickets > 0 || Client is { IsRewardedAvailable: true };

    /// <summary>The player need not watch any in this world.</summary>
    public static bool AdFree => GameplayVariables.Instance.GetActiveWorld() is { AdFree: true };

    /// <summary>How many videos the player has watched for a reward.</summary>
    public static int WatchVideoCount { get => Preferences.GetInt(WatchVideoKey); private set => Preferences.SetInt(WatchVideoKey, value); }

    private static long Tickets => GameplayVariables.Instance.GetUniverse()?.Tickets ?? 0;

    /// <param name="loadAdAfterInit">Else <see cref="ShouldRequestLoadAds"/> says when.</param>
    public static void Initialize(bool loadAdAfterInit)
    {
        if (SdkInitialized) return;
        if (Client == null)
        {
            SdkInitialized = true;
            return;
        }
        Client.OnRewardedAdLoadedEvent += HandleLoaded;
        Client.OnRewardedAdLoadFailedEvent += LoadLater;
        Client.OnRewardedAdDisplayedEvent += HandleDisplayed;
        Client.OnRewardedAdDisplayFailedEvent += HandleDisplayFailed;
        Client.OnRewardedAdReceivedRewardEvent += HandleReward;
        Client.OnRewardedAdDismissedEvent += HandleDismissed;
        Client.Initialize(() =>
        {
            SdkInitialized = true;
            EventDispatcher.Instance.Dispatch(EventType.MediationInitialized, null);
            if (loadAdAfterInit) ShouldRequestLoadAds();
        });
    }

    public static void ShouldRequestLoadAds()
    {
        if (Client is { IsRewardedAvailable: false }) Client.LoadRewarded();
    }

    /// <param name="onDismissed">It is over: the player has the reward by now, or closed it too early.</param>
    public static void ShowRewardedVideo(RewardType type, Action? onRewarded, Action? onDismissed = null)
    {
        World? world = GameplayVariables.Instance.GetActiveWorld();
        bool usesTicket = !AdFree && Tickets > 0;
        if (AdFree || usesTicket)
        {
            if (usesTicket) GameplayVariables.Instance.GetUniverse()!.SpendTickets(1);
            world?.Statistics?.OnVideoWatched();
            onRewarded?.Invoke();
            onDismissed?.Invoke();
            return;
        }
        if (IsAdShowing || Client is not { IsRewardedAvailable: true })
        {
            Logger.Error(nameof(Mediation), "No rewarded available");
            onDismissed?.Invoke();
            return;
        }
        _request = new(() =>
        {
            world?.Statistics?.OnVideoWatched();
            onRewarded?.Invoke();
        }, onDismissed);
        IsAdShowing = true;
        AdShown?.Invoke(AdType.Rewarded);
        Client.ShowRewarded(world is { IsEventWorld: true } ? $"{type}_lte" : type.ToString());
    }

    /// <summary>Tells the player if there is none.</summary>
    public static void ShowRewardedVideoIfAvailable(RewardType type, Action? onRewarded, Action? onDismissed = null, Action? onNoAds = null)
    {
        if (IsRewardedAvailable)
        {
            ShowRewardedVideo(type, onRewarded, onDismissed);
            return;
        }
        onNoAds?.Invoke();
        Utils.ShowSystemAlert(
            T._("Shop/No Ads"), T._("Game/There is no ads available right now. Please try again"), T._("General/OK"));
    }

    private static void HandleLoaded()
    {
        _pause = 0;
        TellAvailability();
    }

    private static void HandleDisplayed() => EventDispatcher.Instance.Dispatch(EventType.AdsAudioStart, null);

    private static void HandleDisplayFailed() => End();

    private static void HandleReward(string placement, string reward, string amount)
    {
        WatchVideoCount++;
        _request?.Reward();
    }

    private static void HandleDismissed(string placement)
    {
        End();
        EventDispatcher.Instance.Dispatch(EventType.AdsAudioFinish, null);
    }

    private static void End()
    {
        IsAdShowing = false;
        AdDismissed?.Invoke(AdType.Rewarded);
        Client!.LoadRewarded();
        _request?.Dismiss();
        TellAvailability();
    }

    private static void TellAvailability() => EventDispatcher.Instance.Dispatch(EventType.RewardedAvailabilityChanged, null);

    private static void LoadLater()
    {
        if (_isLoadPlanned) return;
        _isLoadPlanned = true;
        _pause = Math.Min(_pause + 1, LongestPause);
        Logger.Error(nameof(Mediation), "Request new rewarded video in {0} seconds", _pause);
        LoadAfter(_pause).Forget();
    }

    private static async Task LoadAfter(int seconds)
    {
        await MainThread.Seconds(seconds);
        _isLoadPlanned = false;
        Client?.LoadRewarded();
    }

    /// <summary>The reward comes when the player has closed the video, or later if the news of it does.</summary>
    private sealed class Request(Action onRewarded, Action? onDismissed)
    {
        private bool _isRewarded, _isDismissed;

        public void Reward()
        {
            if (_isRewarded) return;
            _isRewarded = true;
            if (_isDismissed) onRewarded();
        }

        public void Dismiss()
        {
            if (_isDismissed) return;
            _isDismissed = true;
            if (_isRewarded) onRewarded();
            onDismissed?.Invoke();
        }
    }
}
