using Game.Tests.Content;
using Game.Tests.Live;
using PowerUp_2024;

namespace Game.Tests.Progress;

public class TimedPowerUpTests
{
    private const string Contents = """
        <X2SpeedCSO id="x2" powerUpPlayer="x2-player" children="x2-player; x2-maker" type="X2Speed"/>
        <PowerUpPlayerCSO id="x2-player" isPlayingCso="x2-plays"/>
        <VariableBoolCSO_Saveless id="x2-plays"/>
        <PowerUpPlayingUnitHandler_CreateAndClamp id="x2-maker" player="x2-player" duration="minutes"/>
        <X4SpeedCSO id="x4" powerUpPlayer="x4-player" children="x4-player; x4-maker" type="X4Speed"/>
        <PowerUpPlayerCSO id="x4-player" isPlayingCso="x4-plays"/>
        <VariableBoolCSO_Saveless id="x4-plays"/>
        <PowerUpPlayingUnitHandler_CreateAndClamp id="x4-maker" player="x4-player" duration="minutes"/>
        <PowerUpDurationCSO id="minutes" baseDuration="120"/>
        <PowerUpPauseRequestHandler id="waits" player="x2-player"/>
        <PowerUpPauseEachOther id="link" masterPowerUpPlayer="x4-player" pauseRequestHandler="waits"/>
        """;

    private static readonly DateTime Noon = new(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    [Fact]
    public void Its_time_runs_on_while_the_game_is_closed_and_only_forwards()
    {
        string folder = TestFolder.New();
        using (ContentRun run = new(Contents, folder, at: Noon))
        {
            Give(run, "x2", times: 2);
            run.Save();
        }
        using (ContentRun run = new(Contents, folder, at: Noon.AddSeconds(200)))
        {
            Assert.Equal((true, 40), State(run, "x2"));
            run.Save();
        }
        using (ContentRun run = new(Contents, folder, at: Noon.AddHours(-1)))
        {
            Assert.Equal((true, 40), State(run, "x2"));
            run.Rest(45);
            run.Frame(1);
            run.Frame(1);
            Assert.Equal((false, 0), State(run, "x2"));
        }
    }

    [Theory]
    [InlineData("RealTime", 20)]
    [InlineData("GameTime", 50)]
    public void A_boost_acts_for_a_while_and_goes_on_after_a_restart(string mode, double left)
    {
        string contents = $"""
            <BoostsManager id="boosts" boosts="tea"/><Boost id="tea" children="drunk; drink; pace"/>
            <BoostActiveCSO id="drunk"><entries><ConditionGroupEntry boolValue="time"/></entries></BoostActiveCSO>
            <BoostActivateCSO id="drink" onlyActivateOnInactive="true" action="time.AddTimeDefault"/>
            <BoostActiveTimeCSO id="time" mode="{mode}" defaultAddTimeConstant="60"/>
            <BoostValueCSO id="pace" inactiveValueConstant="1" activeValueConstant="2"/>
            """;
        string folder = TestFolder.New();
        using (ContentRun run = new(contents, folder, at: Noon))
        {
            List<double> told = [];
            BoostValueCSO pace = run.Get<BoostValueCSO>("pace");
            pace.OnValueChanged += () => told.Add(pace.Value);
            BoostActivateCSO drink = run.Get<BoostsManager>("boosts").Boosts[0].Activate!;
            drink.TriggerAction();
            drink.TriggerAction();
            Assert.Equal([2, 60], [.. told, run.Get<BoostActiveTimeCSO>("time").GetRemainingTime()]);
            run.Play(10, 1);
            run.Save();
        }
        using (ContentRun run = new(contents, folder, at: Noon.AddSeconds(40)))
        {
            Assert.Equal((2, left), (run.Get<BoostValueCSO>("pace").Value, Math.Round(run.Get<BoostActiveTimeCSO>("time").GetRemainingTime())));
            for (int i = 0; i <= left + 1; i++) run.Frame(1);
            Assert.Equal((1, 0), (run.Get<BoostValueCSO>("pace").Value, run.Get<BoostActiveTimeCSO>("time").GetRemainingTime()));
        }
    }

    [Fact]
    public void An_advertisement_takes_none_of_its_time()
    {
        using ContentRun run = new(Contents, at: Noon);
        Ads ads = new();
        Mediation.Client = ads;
        _ = Mediation.Initialize();
        Give(run, "x2");
        Mediation.ShowRewardedVideo(Mediation.RewardType.Gold, static () => { });
        run.Rest(30);
        run.Frame(1);
        ads.Close();
        Assert.Equal((true, 120), State(run, "x2"));
    }

    /// <summary>What the first could not see while the game was closed is taken from the one that waited.</summary>
    [Theory]
    [InlineData(false, 100, 20, 120)]
    [InlineData(false, 150, 0, 90)]
    [InlineData(true, 150, 90, 120)]
    [InlineData(true, 260, 0, 100)]
    public void One_waits_for_the_other(bool isProlonged, double closedFor, double fourLeft, double twoLeft)
    {
        string folder = TestFolder.New();
        using (ContentRun run = new(Contents, folder, at: Noon))
        {
            Give(run, "x2");
            Give(run, "x4");
            if (isProlonged) Give(run, "x4");
            Assert.Equal(((false, 120), true), (State(run, "x2"), State(run, "x4").Plays));
            run.Save();
        }
        using (ContentRun run = new(Contents, folder, at: Noon.AddSeconds(closedFor)))
        {
            run.Frame(0.5);
            run.Frame(0.5);
            Assert.Equal((fourLeft, twoLeft, fourLeft == 0), (State(run, "x4").Left, State(run, "x2").Left, State(run, "x2").Plays));
        }
    }

    [Fact]
    public void Nobody_waits_for_what_has_ended_when_the_game_closes()
    {
        string folder = TestFolder.New();
        using (ContentRun run = new(Contents, folder, at: Noon))
        {
            Give(run, "x2");
            Give(run, "x4");
            run.Rest(120);
            run.Frame(0.5);
            run.Save();
        }
        using (ContentRun run = new(Contents, folder, at: Noon.AddSeconds(140))) Assert.Equal((true, 100), State(run, "x2"));
    }

    /// <summary>The video's reward finds its way to the power-up, which remembers where its time came from.</summary>
    [Fact]
    public void A_video_brings_time()
    {
        using ContentRun run = new(Contents + """
            <UniversalActionManager id="news"/>
            <RewardReceiver_AddPowerUpActiveTime id="gets" rewardType="X2SpeedAds2Min" powerupSource="Ads" playingUnitMaker="x2-maker"/>
            <PowerUpAdsCSO id="video" rewardBundleCSO="gives" powerUpCSO="x2"/>
            <RewardBundleCSO id="gives" children="more; less"/>
            <RewardCSO id="more" type="X2SpeedAds2Min" amount="2"/>
            <RewardCSO id="less" type="X4SpeedIAP20Min" amount="1"/>
            """, at: Noon);
        run.Get<PowerUpAdsCSO>().OnAdWatched();
        Assert.Equal(((true, 240), (false, 0)), (State(run, "x2"), State(run, "x4")));
    }

    private static void Give(ContentRun run, string id, int times = 1)
    {
        for (int i = 0; i < times; i++) run.Get<PowerUpPlayingUnitHandler_CreateAndClamp>(id + "-maker").CreateAndPlayNewUnit();
    }

    private static (bool Plays, double Left) State(ContentRun run, string id)
    {
        PowerUpPlayerCSO player = run.Get<PowerUpPlayerCSO>(id + "-player");
        return (player.IsPlaying, Math.Round(player.TotalRemaining / 10) * 10);
    }
}
