using Brackwen.ExecutingFeature;
using Brackwen.RVOfferFeature;
using Brackwen.TimingFeature;
using Engine;
using Game.Tests.Content;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;

namespace Game.Tests.Live;

/// <summary>What the player can have for a video, each with a restart on the way.</summary>
public sealed class VideoOfferTests : IDisposable
{
    private static readonly DateTime Start = new(2030, 6, 1, 12, 0, 0, DateTimeKind.Utc);

    private readonly string _folder = TestFolder.New();
    private Ads _ads = null!;
    private ContentRun _run = null!;

    public void Dispose() => _run.Dispose();

    [Fact]
    public void An_offer_shows_for_a_while_pays_once_and_rests()
    {
        const string Contents = """
            <VariableBoolCSO id="hungry" startValue="true"/><VariableBoolCSO id="shows"/><VariableDoubleCSO id="gears"/>
            <RVOfferItemCSO id="offer" showingCondition="wanted" isShowingCSO="shows" rewardProvider="box" adRewardType="MoreGears">
              <showingDuration durationRange_Normal="100 100"/><hidingDuration durationRange_Normal="1000 1000"/>
              <displayConfig displayName="Box"><popupConfig title="Box" desc="{0} gears"/></displayConfig>
            </RVOfferItemCSO>
            <ConditionGroupCSO id="wanted"><entries><ConditionGroupEntry boolValue="hungry"/></entries></ConditionGroupCSO>
            <GearBox id="box" gears="gears"/>
            """;
        (bool, bool, bool) shows = (true, false, true), rests = (false, true, false), unwanted = default;
        Open(Contents, 0);
        Assert.Equal(rests, State());
        _run.Rest(1001);
        _run.Play(1);
        Assert.Equal(shows, State());

        // It goes on for the time that was left, then misses one.
        _run.Play(40);
        Restart(Contents, 1062);
        Assert.Equal(shows, State());
        Assert.InRange(Offer().RvOfferItem.ShowingTime.Value, 30, 50);
        Restart(Contents, 1200);
        Assert.Equal(rests, State());

        // While the program slept, half of the next one passed.
        _run.Rest(1050);
        _run.Play(1);
        Assert.InRange(Offer().RvOfferItem.ShowingTime.Value, 45, 55);

        // It pays once, however often the player asks for the video.
        Offer().ButtonData.Click();
        Assert.Equal("5 gears", Offer().PopupData.Desc.Value);
        List<bool> told = [];
        Offer().PopupData.WatchAds(told.Add);
        Offer().PopupData.WatchAds(null);
        _ads.Reward();
        _ads.Close();
        Assert.Equal([true, false], told);
        Assert.Equal(rests, State());

        Restart(Contents, 2400);
        Assert.Equal(rests, State());
        Assert.Equal(5, _run.Get<VariableDoubleCSO>("gears").Value);

        // Nobody needs it any more.
        _run.Rest(870);
        _run.Play(1);
        Assert.True(State().Shows);
        _run.Get<VariableBoolCSO>("hungry").SetCurrentValue(false);
        Assert.Equal(rests, State());
        _run.Rest(1001);
        _run.Play(1);
        Assert.Equal(unwanted, State());
        _run.Get<VariableBoolCSO>("hungry").SetCurrentValue(true);
        Assert.Equal(shows, State());
        Assert.Empty(Logged.Errors);

        RVOfferItemCSO Offer() => _run.Get<RVOfferItemCSO>();

        (bool Shows, bool Hides, bool Told) State() =>
            (Offer().RvOfferItem.IsShowing.Value, Offer().RvOfferItem.IsHiding.Value, _run.Get<VariableBoolCSO>("shows").Value);
    }

    /// <param name="isLate">The news that the player has earned it comes after they have closed the video.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_offer_made_of_timers_and_a_video_pays_once(bool isLate)
    {
        const string Contents = """
            <VariableDoubleCSO id="hour" startValue="3600.5"/><VariableDoubleCSO id="minute" startValue="60"/><VariableDoubleCSO id="load" startValue="40"/>
            <VariableBoolCSO id="empty" startValue="true"/><VariableBoolCSO id="offered"/><VariableDoubleCSO id="logs"/>
            <ConditionGroupCSO id="isEmpty"><entries><ConditionGroupEntry boolValue="empty"/></entries></ConditionGroupCSO>
            <ConditionGroupCSO id="isOffered"><entries><ConditionGroupEntry boolValue="offered"/></entries></ConditionGroupCSO>
            <AssetProgressible id="until" doSave="true"/><AssetProgressible id="shown" doSave="true"/>
            <RVOffer_MoreLogProgressor id="pause" progressDurationRandomizer="hour" progressTriggerCondition="isEmpty" progressible="until"
              progressCompleteExecutables="show"/>
            <RVOfferTimeProgressor id="window" progressDuration="minute" progressCondition="isOffered" progressCompleteExecutables="hide"
              bindToProgressible="true" progressible="shown" saveRemainingTime="true"/>
            <AssetExecutable_SwitchBoolValue id="show" variableBoolCso="offered" mode="Set" setValue="true"/>
            <AssetExecutable_SwitchBoolValue id="hide" variableBoolCso="offered" mode="Set"/>
            <AssetExecutable_SetDoubleValue id="bring" logRewardAmountRandomizer="load" logRewardAmount="logs"/>
            <RVOfferExecutable_RestartTimer id="anew" rvOfferTimeProgressor="window"/>
            <RVTrigger id="video" rvType="MoreLogs" onRVRewarded="bring; hide; anew" onRVSkipped="anew"/>
            """;
        Open(Contents, 0);
        AssetProgressible until = _run.Get<AssetProgressible>("until");
        Assert.Equal(3600, until.TargetValue - until.StartValue);
        Assert.False(IsOffered());

        // The pause goes on while the game is closed, and the next begins at once. The offer itself waits for the player.
        Restart(Contents, 7200);
        _run.Play(1);
        Assert.True(IsOffered());
        Assert.InRange(_run.Get<AssetProgressible>("until").TargetValue - GameplayStatics.CurrentTime, 3590, 3600);
        _run.Play(20);
        Restart(Contents, 9000);
        _run.Play(10);
        Assert.InRange(Window().GetRemainingTime(), 27, 33);
        Assert.Equal(60 - Window().GetRemainingTime(), Window().Progressible!.CurrentValue, 3);

        // A video that the player leaves pays nothing and lets the offer begin anew.
        RVTrigger video = _run.Get<RVTrigger>();
        video.TriggerRV();
        video.TriggerRV();
        _ads.Close();
        Assert.Equal((true, 0, 60), (IsOffered(), Logs(), Window().GetRemainingTime()));

        _run.Play(10);
        video.TriggerRV();
        if (isLate) _ads.Close();
        _ads.Reward();
        _ads.Close();
        Assert.Equal((false, 40, 60), (IsOffered(), Logs(), Window().GetRemainingTime()));
        _run.Play(5);
        Assert.Equal(60, Window().GetRemainingTime());
        Restart(Contents, 9100);
        Assert.Equal((false, 40), (IsOffered(), Logs()));
        Assert.Empty(Logged.Errors);

        bool IsOffered() => _run.Get<VariableBoolCSO>("offered").Value;
        double Logs() => _run.Get<VariableDoubleCSO>("logs").Value;
        RVOfferTimeProgressor Window() => _run.Get<RVOfferTimeProgressor>();
    }

    [Fact]
    public void Some_wait_at_their_end_until_they_are_asked_for_again()
    {
        const string Contents = """
            <VariableDoubleCSO id="length" startValue="121.5"/><VariableBoolCSO id="low"/><AssetProgressible id="until" doSave="true"/>
            <ConditionGroupCSO id="isLow"><entries><ConditionGroupEntry boolValue="low"/></entries></ConditionGroupCSO>
            <RVOffer_MoreMaterialsProgressor id="timer" progressDurationRandomizer="length" progressTriggerCondition="isLow" progressible="until"
              triggerStartTimerExecutableAsset="again"/>
            <AssetExecutable_DoNothing id="again"/>
            """;
        Open(Contents, 0);
        Again();
        Assert.False(IsRunning());

        _run.Get<VariableBoolCSO>("low").SetCurrentValue(true);
        Assert.Equal(122, Timer().GetRemainingTime(), 0.5);
        Timer().SetRemainingTime(30);
        Restart(Contents, 10);
        Assert.InRange(Timer().GetRemainingTime(), 18, 22);

        int ends = 0;
        Timer().OnProgressComplete += _ => ends++;
        _run.Play(25);
        Assert.Equal((1, false), (ends, IsRunning()));
        Again();
        Again();
        Assert.Equal(122, Timer().GetRemainingTime(), 0.5);
        Assert.Empty(Logged.Errors);

        RVOffer_MoreMaterialsProgressor Timer() => _run.Get<RVOffer_MoreMaterialsProgressor>();
        bool IsRunning() => Timer().Progressible.TargetValue > 0;
        void Again() => _run.Get<AssetExecutable_DoNothing>().Execute();
    }

    private void Open(string contents, double seconds)
    {
        _run = new(contents, _folder, at: Start.AddSeconds(seconds));
        Mediation.Client = _ads = new();
        Mediation.Initialize().Forget();
    }

    /// <param name="seconds">Since the first start.</param>
    private void Restart(string contents, double seconds)
    {
        _run.Save();
        _run.Dispose();
        Open(contents, seconds);
    }
}

/// <summary>Brings five gears.</summary>
public sealed class GearBox : AssetContentSaveless, IRVOfferRewardProvider
{
    [Needed] public VariableDoubleCSO gears = null!;

    private readonly List<IComposedReward> _rewards = [];

    public CallbackList<IRVOfferRewardProvider> OnRewardsChanged { get; set; } = new();

    public void PrepareRewards()
    {
        _rewards.Add(new RuntimeComposedReward(null, new() { Amount = 5 }));
        OnRewardsChanged.Invoke(this);
    }

    public IEnumerable<IComposedReward> GetRewards() => _rewards;

    public void GiveAllRewards()
    {
        gears.AddCurrentValue(_rewards.Sum(static reward => reward.GetAmount()));
        _rewards.Clear();
    }
}
