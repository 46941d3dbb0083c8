using Engine;
using Varrow;
using static Mediation;

/// <summary>Brings the advertisements of one outside service, and reports what it earns with them.</summary>
public sealed class MAX(IAdKit kit) : AbstractMediation
{
    /// <summary>In seconds until it is to be seen: what takes longer has been forgotten on the way. Then the player takes the time he needs.</summary>
    private const double LongestWait = 300;

    private const string InterstitialPlacement = "Interstitial";

    public override bool IsRewardedAvailable => kit.IsReady(AdType.Rewarded);

    public override bool IsInterstitialAvailable => kit.IsReady(AdType.Interstitial);

    public override AdError? LastError => kit.LastError;

    public override async Task Initialize()
    {
        await kit.Start();
        kit.Paid += Report;
    }

    public override void LoadRewarded() => Load(AdType.Rewarded, OnRewardedAdLoaded, OnRewardedAdLoadFailed).Forget();

    public override void LoadInterstitial() => Load(AdType.Interstitial, OnInterstitialLoaded, OnInterstitialLoadFailed).Forget();

    public override void HotSwitchRewardedID(string unitId, string requestId) => kit.UseRewardedUnit(unitId, requestId);

    public override void ShowRewarded(string placement) => PlayRewarded(placement).Forget();

    public override void ShowInterstitial() => PlayInterstitial().Forget();

    public override AdInfo? GetInfo(AdType type) => kit.GetInfo(type);

    public override void TrackEvent(string name, IReadOnlyDictionary<string, string> data) => kit.Track(name, data);

    private async Task Load(AdType type, Action loaded, Action failed)
    {
        if (await kit.Load(type)) loaded();
        else failed();
    }

    private async Task PlayRewarded(string placement)
    {
        AdEnd end = await Show(AdType.Rewarded, placement, OnRewardedAdDisplayed);
        if (end == AdEnd.Rewarded) OnRewardedAdReceivedReward(placement);
        if (end == AdEnd.Failed) OnRewardedAdDisplayFailed();
        else OnRewardedAdDismissed(placement);
    }

    private async Task PlayInterstitial()
    {
        if (await Show(AdType.Interstitial, InterstitialPlacement, OnInterstitialDisplayed) == AdEnd.Failed) OnInterstitialDisplayFailed();
        else OnInterstitialDismissed();
    }

    private async Task<AdEnd> Show(AdType type, string placement, Action displayed)
    {
        bool isDisplayed = false;
        Task<AdEnd> showing = kit.Show(type, placement, () =>
        {
            isDisplayed = true;
            displayed();
        });
        return await showing.Within(LongestWait) || isDisplayed ? await showing : AdEnd.Failed;
    }

    private static void Report(AdRevenue revenue)
    {
        if (Analytics.GetClient<FirebaseAnalytics>() is { Ready: true } firebase) firebase.LogAdRevenue(revenue);
        if (Analytics.GetClient<AppsflyerAnalytics>() is { Ready: true } appsflyer) appsflyer.LogAdRevenue(revenue);
    }
}
