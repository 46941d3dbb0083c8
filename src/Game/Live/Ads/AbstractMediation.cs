using KZRA.Core.CallbackLists;

/// <summary>A service that brings advertisements. It says what becomes of each by its events.</summary>
public abstract class AbstractMediation
{
    public CallbackList OnRewardedAdLoadedEvent { get; set; } = new();
    public CallbackList OnRewardedAdLoadFailedEvent { get; set; } = new();
    public CallbackList OnRewardedAdDisplayedEvent { get; set; } = new();
    public CallbackList OnRewardedAdDisplayFailedEvent { get; set; } = new();
    public CallbackList OnRewardedAdClickedEvent { get; set; } = new();

    /// <summary>The one that was loaded can't be shown any more.</summary>
    public CallbackList OnRewardedAdExpiredEvent { get; set; } = new();

    /// <summary>Called with the video's place, and what and how much the player gets.</summary>
    public CallbackList<string, string, string> OnRewardedAdReceivedRewardEvent { get; set; } = new();

    /// <summary>The player has closed the video, with its place.</summary>
    public CallbackList<string> OnRewardedAdDismissedEvent { get; set; } = new();

    public CallbackList OnInterstitialLoadedEvent { get; set; } = new();
    public CallbackList OnInterstitialLoadFailedEvent { get; set; } = new();
    public CallbackList OnInterstitialDisplayedEvent { get; set; } = new();
    public CallbackList OnInterstitialDisplayFailedEvent { get; set; } = new();
    public CallbackList OnInterstitialClickedEvent { get; set; } = new();
    public CallbackList OnInterstitialDismissedEvent { get; set; } = new();

    /// <inheritdoc cref="OnRewardedAdExpiredEvent"/>
    public CallbackList OnInterstitialExpiredEvent { get; set; } = new();

    public abstract bool IsRewardedAvailable { get; }

    public abstract bool IsInterstitialAvailable { get; }

    /// <summary>Why the last attempt to load or show one failed; null if nobody knows.</summary>
    public virtual AdError? LastError => null;

    /// <summary>Ends when it can bring some.</summary>
    public abstract Task Initialize();

    public abstract void LoadRewarded();

    public abstract void LoadInterstitial();

    /// <summary>Videos for a reward are sold under this name from now on.</summary>
    /// <param name="requestId">The publisher's choice that led to it: his server is told with each video.</param>
    public virtual void HotSwitchRewardedID(string unitId, string requestId) { }

    /// <param name="placement">For what it is watched.</param>
    public abstract void ShowRewarded(string placement);

    public abstract void ShowInterstitial();

    /// <returns>The last one that was loaded, or null.</returns>
    public virtual AdInfo? GetInfo(Mediation.AdType type) => null;

    /// <summary>Tells the advertisers what the player does.</summary>
    public virtual void TrackEvent(string name, IReadOnlyDictionary<string, string> data) { }

    protected void OnRewardedAdLoaded() => OnRewardedAdLoadedEvent.Invoke();

    protected void OnRewardedAdLoadFailed() => OnRewardedAdLoadFailedEvent.Invoke();

    protected void OnRewardedAdDisplayed() => OnRewardedAdDisplayedEvent.Invoke();

    protected void OnRewardedAdDisplayFailed() => OnRewardedAdDisplayFailedEvent.Invoke();

    protected void OnRewardedAdClicked() => OnRewardedAdClickedEvent.Invoke();

    protected void OnRewardedAdExpired() => OnRewardedAdExpiredEvent.Invoke();

    protected void OnRewardedAdReceivedReward(string placement) => OnRewardedAdReceivedRewardEvent.Invoke(placement, "", "");

    protected void OnRewardedAdDismissed(string placement) => OnRewardedAdDismissedEvent.Invoke(placement);

    protected void OnInterstitialLoaded() => OnInterstitialLoadedEvent.Invoke();

    protected void OnInterstitialLoadFailed() => OnInterstitialLoadFailedEvent.Invoke();

    protected void OnInterstitialDisplayed() => OnInterstitialDisplayedEvent.Invoke();

    protected void OnInterstitialDisplayFailed() => OnInterstitialDisplayFailedEvent.Invoke();

    protected void OnInterstitialClicked() => OnInterstitialClickedEvent.Invoke();

    protected void OnInterstitialDismissed() => OnInterstitialDismissedEvent.Invoke();

    protected void OnInterstitialExpired() => OnInterstitialExpiredEvent.Invoke();
}
