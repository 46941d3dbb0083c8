using Engine;

namespace Game.Tests.Live;

public class MediationTests
{
    [Theory]
    [InlineData("watch close", "reward end")]
    [InlineData("close watch", "end reward")]
    [InlineData("close", "end")]
    [InlineData("watch watch close close", "reward end")]
    [InlineData("wait watch wait close", "reward end")]
    public void A_video_pays_once_when_it_was_watched_and_closed(string player, string expected)
    {
        using GameRun run = new();
        Ads ads = new();
        Mediation.Client = ads;
        Mediation.Initialize().Forget();
        List<string> heard = [];
        Mediation.ShowRewardedVideo(Mediation.RewardType.Offline, () => heard.Add("reward"), () => heard.Add("end"));
        foreach (string deed in player.Split(' '))
        {
            if (deed == "wait") run.Rest(3600);
            else if (deed == "watch") ads.Reward();
            else ads.Close();
        }
        Assert.Equal(expected, string.Join(' ', heard));
        Assert.False(Mediation.IsAdShowing);
    }

    [Fact]
    public void Another_try_to_load_comes_later_each_time()
    {
        using GameRun run = new();
        Ads ads = new();
        Mediation.Client = ads;
        Mediation.Initialize().Forget();
        foreach (int pause in (int[])[1, 2, 3])
        {
            int loads = ads.Loads;
            ads.Fail();
            ads.Fail();
            run.Frame(pause - 0.5);
            run.Frame(0);
            Assert.Equal(loads, ads.Loads);
            run.Frame(0.6);
            run.Frame(0);
            Assert.Equal(loads + 1, ads.Loads);
        }
    }
}

/// <summary>Shows nothing: the test says what the player does.</summary>
internal sealed class Ads : AbstractMediation
{
    public int Loads { get; private set; }

    public int Interstitials { get; private set; }

    /// <summary>What it has heard of the player.</summary>
    public List<string> Told { get; } = [];

    /// <summary>The names under which videos were sold one after the other, but for the first.</summary>
    public List<string> Units { get; } = [];

    public override bool IsRewardedAvailable => true;

    public override bool IsInterstitialAvailable => true;

    public override Task Initialize() => Task.CompletedTask;

    public override void HotSwitchRewardedID(string unitId, string requestId) => Units.Add(unitId);

    public override void LoadRewarded() => Loads++;

    public override void LoadInterstitial() { }

    public override void ShowRewarded(string placement) => OnRewardedAdDisplayed();

    public override void ShowInterstitial()
    {
        Interstitials++;
        OnInterstitialDisplayed();
    }

    public override void TrackEvent(string name, IReadOnlyDictionary<string, string> data) => Told.Add($"{name} {data.GetValueOrDefault("value")}");

    public void Click() => OnRewardedAdClicked();

    public void Reward() => OnRewardedAdReceivedReward("");

    public void Close() => OnRewardedAdDismissed("");

    public void CloseInterstitial() => OnInterstitialDismissed();

    public void Fail() => OnRewardedAdLoadFailed();
}
