using Engine;
using OstrelExtra.Composition;
using RemoteConfig;
using Varrow;

/// <summary>Hears from the publisher how often advertisements may come by themselves, and remembers when the last one did.</summary>
public sealed class InterstitialAdsManager : ComposedSO, IRemoteConfigSystem
{
    /// <summary>What the publisher calls it.</summary>
    public string remoteConfigKey = "interstitial_ads_strategy_config";

    /// <summary>Set here for others to see: whether any come at all.</summary>
    public VariableBoolCSO? isInterstitialAdsEnabled;

    /// <summary>While this is met, no advertisement comes by itself.</summary>
    public AConditionCSO? ignoreInterstitialAdsCondition;

    public bool IsReady { get; private set; }

    public bool IsIgnored => ignoreInterstitialAdsCondition is { Meets: true };

    private static InterstitialAdsStrategy Strategy => InterstitialAdsStatic.Strategy;

    public void Init()
    {
        isInterstitialAdsEnabled?.SetCurrentValue(false);
        Listen().Forget();
    }

    public void Terminate() { }

    /// <param name="final">Called at the end, whether the player has seen one or not.</param>
    public void ShowInterstitialAd(InterstitialAdTriggerTypes triggerType, Action? final = null)
    {
        if (IsIgnored) final?.Invoke();
        else Mediation.TriggerInterstitialEvent(triggerType, _ => final?.Invoke());
    }

    protected override void DoResume()
    {
        base.DoResume();
        RefreshEnabledState();
    }

    protected override void DoSave(PersistentData data) => Strategy.SavePersistentData(data);

    protected override void DoLoad(PersistentData data) => Strategy.LoadPersistentData(data);

    private async Task Listen()
    {
        await MeridelSDKRootObject.FollowRemoteConfig(RemoteConfigReloaded);
        IsReady = true;
    }

    private void RemoteConfigReloaded(MeridelSDKRemoteConfig config)
    {
        if (!config.GetValue(remoteConfigKey, out object? value)) return;
        Strategy.Config = new(new(value));
        RefreshEnabledState();
    }

    private void RefreshEnabledState() => isInterstitialAdsEnabled?.SetCurrentValue(Strategy.IsEnabled);
}
