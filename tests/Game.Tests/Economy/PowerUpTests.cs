using Game.Tests.Content;
using Game.Tests.Live;
using Varrow.Idle;

namespace Game.Tests.Economy;

public class PowerUpTests
{
    private const string Contents = """
        <PowerUpGold id="double" factor="2" duration="600" maxAccDuration="900" parameters="power" activator="power Factor factory GoldMultiplier Contribute"/>
        <PowerUpParameters id="power"/>
        <FactoryParameters id="factory"/>
        <PowerUp_Old_IsActiveCSO id="runs" oldPowerUp="double"/>
        """;

    private static readonly DateTime Noon = new(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    [Fact]
    public void A_boost_acts_until_its_time_is_over()
    {
        using ContentRun run = new(Contents, at: Noon);
        PowerUpGold boost = run.Get<PowerUpGold>();
        IParameter gold = run.Get<FactoryParameters>().GoldMultiplier;
        boost.ActivateRepeatedly();
        Assert.Equal((2, 600, true, true),
            (gold.Value, Math.Round(boost.Remaining), run.Get<PowerUp_Old_IsActiveCSO>().Value, boost.ShouldExtend));
        boost.ActivateRepeatedly();
        Assert.Equal(900, Math.Round(boost.Remaining));
        run.Rest(880);
        run.Frame();
        Assert.Equal(2, gold.Value);
        run.Rest(30);
        run.Frame(1);
        Assert.Equal((1, 0, false), (gold.Value, boost.Remaining, boost.Activated));
    }

    /// <summary>The window was minimised when it ran out, so that it has not ended yet.</summary>
    [Theory]
    [InlineData("900")]
    [InlineData("0")]
    public void Who_prolongs_a_boost_that_is_over_gets_all_of_the_time(string longest)
    {
        using ContentRun run = new(Contents.Replace("\"900\"", $"\"{longest}\""), at: Noon);
        PowerUpGold boost = run.Get<PowerUpGold>();
        boost.ExtendDuration(100);
        run.Run.Rest(1000);
        boost.ExtendDuration(50);
        Assert.Equal(50, Math.Round(boost.Remaining));
    }

    [Fact]
    public void Its_time_runs_on_while_the_game_is_closed()
    {
        string folder = TestFolder.New();
        using (ContentRun run = new(Contents, folder, at: Noon))
        {
            run.Get<PowerUpGold>().Activate();
            run.Save();
        }
        using (ContentRun run = new(Contents, folder, at: Noon.AddSeconds(500)))
            Assert.Equal((100, 2), (Math.Round(run.Get<PowerUpGold>().Remaining), run.Get<FactoryParameters>().GoldMultiplier.Value));
        using (ContentRun run = new(Contents, folder, at: Noon.AddSeconds(700)))
            Assert.Equal((false, 1), (run.Get<PowerUpGold>().Activated, run.Get<FactoryParameters>().GoldMultiplier.Value));
    }

    [Fact]
    public void Advertisements_take_no_time_from_boosts()
    {
        using ContentRun run = new(Contents + """<PowerUpManager id="boosts" powerUpGold="double"/>""", at: Noon);
        Ads ads = new();
        Mediation.Client = ads;
        _ = Mediation.Initialize();
        PowerUpGold boost = run.Get<PowerUpGold>();
        boost.Activate(50);
        Mediation.ShowRewardedVideo(Mediation.RewardType.Gold, boost.ActivateRepeatedly);
        run.Rest(60);
        run.Frame(1);
        Assert.False(boost.Activated);
        ads.Close();
        Assert.Equal(50, Math.Round(boost.Remaining));
        Mediation.ShowRewardedVideo(Mediation.RewardType.Gold, boost.ActivateRepeatedly);
        run.Rest(30);
        ads.Reward();
        ads.Close();
        Assert.Equal(650, Math.Round(boost.Remaining));
    }
}
