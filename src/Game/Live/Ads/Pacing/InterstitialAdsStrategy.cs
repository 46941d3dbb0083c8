using Engine;
using Varrow;

/// <summary>Says when an advertisement may come by itself.</summary>
public sealed class InterstitialAdsStrategy
{
    private const string InterstitialKey = "LastInterstitialShownV2", RewardedKey = "LastRewardedVideoShownV2";

    /// <summary>By the game's clock; 0 for never.</summary>
    private double _lastInterstitialAdsShownSeconds, _lastRewardedVideoShownSeconds;

    /// <summary>None comes before the publisher has said how often.</summary>
    public InterstitialAdsStrategyConfig? Config { get; set; }

    public bool IsEnabled => Config is { IsValid: true, IsInterstitialAdsEnabled: true };

    public bool ShouldShowInterstitial() => IsEnabled
        && FrameTime.RealSeconds >= Config!.MinimumSessionDuration
        && GameplayStatics.CurrentTime - _lastInterstitialAdsShownSeconds >= Config.InterstitialAdsCooldown
        && GameplayStatics.CurrentTime - _lastRewardedVideoShownSeconds >= Config.RewardedAdsCooldown;

    /// <summary>The player has closed it.</summary>
    public void OnInterstitialShown() => _lastInterstitialAdsShownSeconds = GameplayStatics.CurrentTime;

    public void OnRewardedBonus() => _lastRewardedVideoShownSeconds = GameplayStatics.CurrentTime;

    public void SavePersistentData(PersistentData data)
    {
        data.Set(InterstitialKey, _lastInterstitialAdsShownSeconds);
        data.Set(RewardedKey, _lastRewardedVideoShownSeconds);
    }

    public void LoadPersistentData(PersistentData data)
    {
        _lastInterstitialAdsShownSeconds = data.GetMoment(InterstitialKey);
        _lastRewardedVideoShownSeconds = data.GetMoment(RewardedKey);
    }
}

/// <summary>Holds the one strategy, which is there before the contents are.</summary>
public static class InterstitialAdsStatic
{
    static InterstitialAdsStatic() => RunReset.Register(static () => Strategy = new());

    public static InterstitialAdsStrategy Strategy { get; private set; } = new();
}
