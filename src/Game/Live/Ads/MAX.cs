using System.Text.Json;
using Engine;
using Varrow;
using static Mediation;

/// <summary>Brings the advertisements of one outside service, and reports what it earns with them.</summary>
public sealed class MAX(IAdKit kit) : AbstractMediation
{
    /// <summary>What the publisher's server hears of a video that was watched.</summary>
    /// <param name="Latency">How long it took to find it, in milliseconds; -1 if nobody knows.</param>
    /// <param name="tcf">What the player has agreed to.</param>
    public sealed record S2SCustomData(long Latency, string RequestID, string request_id, string tcf);

    /// <summary>In seconds until it is to be seen: what takes longer has been forgotten on the way. Then the player takes the time he needs.</summary>
    private const double LongestWait = 300;

    private const string InterstitialPlacement = "Interstitial";

    private string _requestId = "";

    public override bool IsRewardedAvailable => kit.IsReady(AdType.Rewarded);

    public override bool IsInterstitialAvailable => kit.IsReady(AdType.Interstitial);

    public override AdError? LastError => kit.LastError;

    public override async Task Initialize()
    {
        await kit.Start();
        kit.Paid += Report;
        kit.Clicked += type => Tell(type, OnRewardedAdClicked, OnInterstitialClicked);
        kit.Expired += type => Tell(type, OnRewardedAdExpired, OnInterstitialExpired);
    }

    public override void LoadRewarded() => Load(AdType.Rewarded, OnRewardedAdLoaded, OnRewardedAdLoadFailed).Forget();

    public override void LoadInterstitial() => Load(AdType.Interstitial, OnInterstitialLoaded, OnInterstitialLoadFailed).Forget();

    public override void HotSwitchRewardedID(string unitId, string requestId)
    {
        _requestId = requestId;
        kit.UseRewardedUnit(unitId);
    }

    public override void ShowRewarded(string placement) => PlayRewarded(placement).Forget();

    public override void ShowInterstitial() => PlayInterstitial().Forget();

    public override AdInfo? GetInfo(AdType type) => kit.GetInfo(type);

    public override void TrackEvent(string name, IReadOnlyDictionary<string, string> data) => kit.Track(name, data);

    private static void Tell(AdType type, Action rewarded, Action interstitial)
    {
        if (type == AdType.Rewarded) rewarded();
        else interstitial();
    }

    private async Task Load(AdType type, Action loaded, Action failed)
    {
        if (await kit.Load(type)) loaded();
        else failed();
    }

    private async Task PlayRewarded(string placement)
    {
        S2SCustomData data = new(kit.GetInfo(AdType.Rewarded)?.Latency ?? -1, _requestId, _requestId, CMPDataAccess.GetTCString());
        AdEnd end = await Show(AdType.Rewarded, placement, JsonSerializer.Serialize(data), OnRewardedAdDisplayed);
        if (end == AdEnd.Rewarded) OnRewardedAdReceivedReward(placement);
        if (end == AdEnd.Failed) OnRewardedAdDisplayFailed();
        else OnRewardedAdDismissed(placement);
    }

    private async Task PlayInterstitial()
    {
        if (await Show(AdType.Interstitial, InterstitialPlacement, "", OnInterstitialDisplayed) == AdEnd.Failed) OnInterstitialDisplayFailed();
        else OnInterstitialDismissed();
    }

    private async Task<AdEnd> Show(AdType type, string placement, string serverText, Action displayed)
    {
        bool isDisplayed = false;
        Task<AdEnd> showing = kit.Show(type, placement, serverText, () =>
        {
            isDisplayed = true;
            displayed();
        });
        return await showing.Within(LongestWait) || isDisplayed ? await showing : AdEnd.Failed;
    }

    private static void Report(AdRevenue revenue)
    {
        Analytics.GetClient<FirebaseAnalytics>()?.LogAdRevenue(revenue);
        Analytics.GetClient<AppsflyerAnalytics>()?.LogAdRevenue(revenue);
    }
}
