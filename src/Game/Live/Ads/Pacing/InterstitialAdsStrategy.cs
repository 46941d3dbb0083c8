using Engine;
using Varrow;

/// <summary>Says when an advertisement may come by itself.</summary>
public sealed class InterstitialAdsStrategy : SavedRecord
{
    /// <summary>When the last one was shown, by the game's clock; 0 for never.</summary>
    [SavedMoment("LastInterstitialShownV2")] private double _lastInterstitialAdsShownSeconds;

    [SavedMoment("LastRewardedVideoShownV2")] private double _lastRewardedVideoShownSeconds;

    /// <summary>How often advertisements may come. None does before the publisher has said so.</summary>
    public InterstitialAdsStrategyConfig? Config { get; set; }

    public bool IsEnabled => Config is { IsValid: true, IsInterstitialAdsEnabled: true };

    public bool ShouldShowInterstitial() => IsEnabled
        && FrameTime.RealSeconds >= Config!.MinimumSessionDuration
        && GameplayStatics.CurrentTime - _lastInterstitialAdsShownSeconds >= Config.InterstitialAdsCooldown
        && GameplayStatics.CurrentTime - _lastRewardedVideoShownSeconds >= Config.RewardedAdsCooldown;

    /// <summary>Notes that the player has closed an advertisement.</summary>
    public void OnInterstitialShown() => _lastInterstitialAdsShownSeconds = GameplayStatics.CurrentTime;

    public void OnRewardedBonus() => _lastRewardedVideoShownSeconds = GameplayStatics.CurrentTime;
}

/// <summary>Holds the one strategy, which is there before the contents are.</summary>
public static class InterstitialAdsStatic
{
    [field: RunState] public static InterstitialAdsStrategy Strategy { get; private set; } = new();
}
