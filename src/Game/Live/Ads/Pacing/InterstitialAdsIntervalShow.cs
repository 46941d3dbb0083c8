using OstrelExtra;
using OstrelExtra.Composition;

/// <summary>Asks every second whether it is time for an advertisement.</summary>
public sealed class InterstitialAdsIntervalShow : ComposedSO, IIntervalUpdatee
{
    private const float Interval = 1;

    public InterstitialAdsManager interstitialAdsManager = null!;

    protected override bool DoHasPersistentData => false;

    /// <summary>The player is in the middle of the game, and nothing is going on.</summary>
    private static bool IsGoodMoment =>
        GameplayStatics.GameSceneActivated && GameplayStatics.IsGameplayRootObjectsReady && !GameplayStatics.IsEarlyPlayerTime
        && !GameplayStatics.IsSwitchingWorld && !GameplayStatics.IsPrestigingWorld && !Mediation.IsAdShowing;

    void IIntervalUpdatee.DoUpdateInterval(Updater.IntervalUpdate entry)
    {
        if (IsGoodMoment && InterstitialAdsStatic.Strategy.ShouldShowInterstitial())
            interstitialAdsManager.ShowInterstitialAd(InterstitialAdTriggerTypes.IntervalShow);
    }

    protected override void DoResume()
    {
        base.DoResume();
        Updater.RegisterInterval(this, Interval);
        EndWith(() => Updater.UnregisterInterval(this));
    }
}
