/// <summary>The service that brings the advertisements. It says what becomes of each by its events.</summary>
public abstract class AbstractMediation
{
    public event Action? OnRewardedAdLoadedEvent, OnRewardedAdLoadFailedEvent, OnRewardedAdDisplayedEvent, OnRewardedAdDisplayFailedEvent;

    /// <summary>With its place, and what and how much the player gets.</summary>
    public event Action<string, string, string>? OnRewardedAdReceivedRewardEvent;

    /// <summary>With its place.</summary>
    public event Action<string>? OnRewardedAdDismissedEvent;

    public abstract bool IsRewardedAvailable { get; }

    /// <param name="ready">Called once.</param>
    public abstract void Initialize(Action ready);

    public abstract void LoadRewarded();

    /// <param name="placement">For what it is watched.</param>
    public abstract void ShowRewarded(string placement);

    protected void OnRewardedAdLoaded() => OnRewardedAdLoadedEvent?.Invoke();

    protected void OnRewardedAdLoadFailed() => OnRewardedAdLoadFailedEvent?.Invoke();

    protected void OnRewardedAdDisplayed() => OnRewardedAdDisplayedEvent?.Invoke();

    protected void OnRewardedAdDisplayFailed() => OnRewardedAdDisplayFailedEvent?.Invoke();

    protected void OnRewardedAdReceivedReward(string placement) => OnRewardedAdReceivedRewardEvent?.Invoke(placement, "", "");

    protected void OnRewardedAdDismissed(string placement) => OnRewardedAdDismissedEvent?.Invoke(placement);
}
