using Varrow;

/// <summary>Tries the advertisements by hand. Nobody is rewarded for them, and none has to wait for its time.</summary>
public sealed class MediationPopup : Popup
{
    private AbstractMediation? _client;

    /// <summary>Why the last one could not be loaded.</summary>
    public string Error { get; private set; } = "";

    public bool InterstitalLoading { get; private set; }

    public bool RewardedLoading { get; private set; }

    public string? ClientName => _client?.GetType().Name;

    public bool ShoudlShowInterstitial => Mediation.IsInterstitialAvaliable;

    public bool ShoudlLoadInterstitial => !ShoudlShowInterstitial && !InterstitalLoading;

    public bool ShoudlShowRewarded => Mediation.IsRewardedAvailable;

    public bool ShoudlLoadRewarded => !ShoudlShowRewarded && !RewardedLoading;

    public void LoadRewarded()
    {
        (Error, RewardedLoading) = ("", true);
        _client?.LoadRewarded();
        TriggerChangedAll();
    }

    public void ShowRewarded() => _client?.ShowRewarded(nameof(MediationPopup));

    public void LoadInterstitial()
    {
        (Error, InterstitalLoading) = ("", true);
        _client?.LoadInterstitial();
        TriggerChangedAll();
    }

    public void ShowInterstitial() => _client?.ShowInterstitial();

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        if ((_client = Mediation.Client) == null) return;
        Listen(_client.OnInterstitialLoadedEvent, OnInterstitialChanged);
        Listen(_client.OnInterstitialLoadFailedEvent, OnInterstitialFailed);
        Listen(_client.OnInterstitialDismissedEvent, OnInterstitialChanged);
        Listen(_client.OnRewardedAdLoadedEvent, OnRewardedChanged);
        Listen(_client.OnRewardedAdLoadFailedEvent, OnRewardedFailed);
        Listen(_client.OnRewardedAdDismissedEvent, OnRewardedChanged);
        TriggerChangedAll();
    }

    private void OnInterstitialChanged()
    {
        (Error, InterstitalLoading) = ("", false);
        TriggerChangedAll();
    }

    private void OnInterstitialFailed()
    {
        (Error, InterstitalLoading) = ("Error load Interstitial " + _client?.LastError, false);
        TriggerChangedAll();
    }

    private void OnRewardedChanged()
    {
        (Error, RewardedLoading) = ("", false);
        TriggerChangedAll();
    }

    private void OnRewardedFailed()
    {
        (Error, RewardedLoading) = ("Error load Rewarded " + _client?.LastError, false);
        TriggerChangedAll();
    }
}
