using Engine;
using OstrelExtra;
using OstrelExtra.Composition;

/// <summary>Asks every second whether it is time for an advertisement.</summary>
public sealed class InterstitialAdsIntervalShow : ComposedSO
{
    private const float Interval = 1;

    [Needed] public InterstitialAdsManager interstitialAdsManager = null!;

    /// <summary>The player is in the middle of the game, and nothing is going on.</summary>
    private static bool IsGoodMoment =>
        GameplayStatics.GameSceneActivated && GameplayStatics.IsGameplayRootObjectsReady && !GameplayStatics.IsEarlyPlayerTime
        && !GameplayStatics.IsSwitchingWorld && !GameplayStatics.IsSwitchingAccount && !GameplayStatics.IsPrestigingWorld
        && !Mediation.IsAdShowing;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(Updater.Every(Interval), ShowIfDue);
    }

    private void ShowIfDue()
    {
        if (IsGoodMoment && InterstitialAdsStatic.Strategy.ShouldShowInterstitial())
            interstitialAdsManager.ShowInterstitialAd(InterstitialAdTriggerTypes.IntervalShow);
    }
}
