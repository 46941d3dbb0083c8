using Game.Tests.Content;
using Items;

namespace Game.Tests.Progress;

public sealed class CollectorTests
{
    private const string Contents = """
        <RewardCollector id="hourly" parameters="pace"><config duration="3600" rewardType="Diamond" baseAmount="5"/></RewardCollector>
        <CurrencyCollectorParameters id="pace"/>
        <ItemSystem id="wardrobe" configs="hat"/>
        <ItemConfig id="hat" groupType="Head" visualConfig="look" rarityConfig="epic" levelConfig="growth" bonusConfig="warm"/>
        <VisualConfig id="look"/>
        <RarityConfig id="epic" rarity="Epic"/>
        <LevelConfig id="growth" baseXP="10" levelMax="3"><cost><LinearFormula a="50" b="50"/></cost></LevelConfig>
        <BonusConfig id="warm"><bonuses><BonusConfigEntry bonusEndpoint="warmth" values="1; 1.5; 2"/></bonuses></BonusConfig>
        <BonusEndpoint id="warmth"><combiner><BonusValueCombine id="all"/></combiner></BonusEndpoint>
        """;

    private static readonly DateTime Noon = new(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    private readonly string _folder = TestFolder.New();

    [Fact]
    public void It_pays_once_for_any_wait_and_a_better_pace_counts_at_once()
    {
        using (ContentRun run = new(Contents, _folder, at: Noon))
        {
            RewardCollector hourly = run.Get<RewardCollector>();
            Assert.Equal(5, Assert.Single(hourly.Collect().GivenRewards).givingData.Amount);
            Assert.Equal((false, 3600), (hourly.IsCollectable, hourly.TimeToCollect));
            hourly.Parameters!.AddDuration.Add(new Varrow.Idle.Parameter("better", -1800));
            Assert.Equal(1800, hourly.TimeToCollect);
            run.Save();
        }
        using (ContentRun run = new(Contents, _folder, at: Noon.AddSeconds(3500)))
        {
            RewardCollector hourly = run.Get<RewardCollector>();
            Assert.InRange(hourly.TimeToCollect, 90, 100);
            run.Rest(50000);
            Assert.True(hourly.IsCollectable);
            Assert.Equal(5, Assert.Single(hourly.Collect().GivenRewards).givingData.Amount);
            hourly.SetCollectIn(60);
            Assert.Equal(60, hourly.TimeToCollect, 3);
        }
    }

    [Fact]
    public void Items_grow_and_come_back_even_if_the_game_did_without_them_for_a_while()
    {
        string id;
        using (ContentRun run = new(Contents, _folder))
        {
            ItemSystem wardrobe = run.Get<ItemSystem>();
            Item hat = wardrobe.CreateItem(wardrobe.GetConfig("hat")!);
            hat.AddXP(25);
            Assert.Equal((1, 23, 1), (hat.Level, hat.GetXP(), hat.CurrentLevelBonuses[0].Value));
            hat.AddXP(275);
            Assert.Equal((3, 50, 2), (hat.Level, hat.CurrentXP, hat.CurrentLevelBonuses[0].Value));
            id = hat.ID;
            run.Save();
        }
        using (ContentRun run = new(Contents.Replace("configs=\"hat\"", ""), _folder))
        {
            Assert.Null(run.Get<ItemSystem>().GetItem(id));
            run.Save();
        }
        using (ContentRun run = new(Contents, _folder)) Assert.Equal((3, 300),
            (run.Get<ItemSystem>().GetItem(id)!.Level, run.Get<ItemSystem>().GetItem(id)!.AddedXP));
    }
}
