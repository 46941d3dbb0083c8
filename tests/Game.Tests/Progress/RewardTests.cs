using Brackwen;
using Brackwen.StatisticsFeature;
using Game.Tests.Content;
using Game.Tests.Factory;
using GameFrameworkV1;
using Varrow.Idle;

namespace Game.Tests.Progress;

public sealed class RewardTests : IDisposable
{
    /// <summary>All her levels take 7 cards. A chest holds 5 diamonds.</summary>
    private const string Contents = """
        <SupervisorCardResource id="cards"/>
        <LegendarySupervisor id="greta">
          <growthModuleConfig cardResource="cards" maxLevelIndex="2" autoAvailableOnCard="true"><upgradeSpendableConfig entries="cards 3+x"/></growthModuleConfig>
          <metaModuleConfig supervisorType="Legendary" cardType="Legend"/>
        </LegendarySupervisor>
        <ChestCSO id="free" chestType="Free" processorRewardTypes="ProductionCardGen"><children><Use template="diamonds" id="in-free"/><ChestVisualConfigCSO id="free-looks"/></children></ChestCSO>
        <ChestCSO id="legendary" chestType="Legendary"><children><Use template="diamonds" id="in-legendary"/><ChestVisualConfigCSO id="legendary-looks"/></children></ChestCSO>
        <ChestRewardGeneratorCSO_Common id="diamonds" isTemplate="true" currencyRewards="true"><currencyRewardsGenerator diamondRange="5 5" currencyRewardsNumConstraint="1"/></ChestRewardGeneratorCSO_Common>
        <RewardManager id="rewards" newChests="free; legendary"/>
        """;

    private readonly string _folder = Directory.CreateTempSubdirectory("rewards-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Theory]
    [InlineData(RewardType.Cash, 2.5, Currency.Gold)]
    [InlineData(RewardType.Diamond, 2.5, Currency.Diamond)]
    [InlineData(RewardType.BizPoint, 2.5, Currency.BizPoint)]
    [InlineData(RewardType.Reputation, 2.5, Currency.Reputation)]
    public void Money_arrives_and_lasts(RewardType type, double amount, Currency currency)
    {
        using (WholeGame game = new(_folder))
        {
            new RewardValue(type, amount).GiveReward(WholeGame.Main, out _);
            WholeGame.Save();
        }
        using (WholeGame game = new(_folder)) Assert.Equal(amount, WholeGame.Main.GetCurrency(currency));
    }

    [Fact]
    public void Cards_that_nobody_can_use_become_money()
    {
        using (WholeGame game = new(_folder, contents: Contents))
        {
            Supervisor greta = Get<LegendarySupervisor>("greta");
            greta.GrowthModule!.CardResource.AddAmount(3);
            new RewardValue(RewardType.Card, 10, greta).GiveReward(WholeGame.Main, out GivenRewardData given);
            Assert.Equal((7, 30, 10, 6), (greta.GrowthModule.CardResource.Amount.Value, WholeGame.Main.Diamond,
                given.supervisorCardsGiven![greta], Assert.Single(given.itemConversions!).ConvertAmount));
            WholeGame.Save();
        }
        using (WholeGame game = new(_folder, contents: Contents))
            Assert.Equal((7, 30), (Get<LegendarySupervisor>("greta").GrowthModule!.CardResource.Amount.Value, WholeGame.Main.Diamond));
    }

    [Fact]
    public void A_chest_gives_what_is_in_it_once()
    {
        using (WholeGame game = new(_folder, contents: Contents))
        {
            (ChestCSO free, ChestCSO legendary) = (Get<ChestCSO>("free"), Get<ChestCSO>("legendary"));
            free.AddChest(2);
            free.QueueOpenChest(1, null);
            Assert.True(free.OpenChest(out ChestOpenResult? opened));
            opened!.rewards.GiveRewards(WholeGame.Main, "again");
            Assert.Equal((1, 0, 5), (free.UnopenedCount, free.QueuedOpenCount, WholeGame.Main.Diamond));
            WholeGame.Save();
        }
        using (WholeGame game = new(_folder, contents: Contents))
        {
            ChestCSO free = Get<ChestCSO>("free");
            Assert.Equal((1, 5), (free.UnopenedCount, WholeGame.Main.Diamond));
            Assert.True(free.OpenChest(out _));
            Assert.False(free.OpenChest(out _));
            Assert.Equal((0, 10), (free.UnopenedCount, WholeGame.Main.Diamond));
        }
    }

    [Fact]
    public void Equal_rewards_share_a_line_and_the_dear_ones_lead()
    {
        List<GivenRewardData> given = [.. new (RewardType Type, double Amount)[] { (RewardType.Cash, 10), (RewardType.Diamond, 5), (RewardType.Diamond, 3) }
            .Select(reward => new GivenRewardData(new() { Type = reward.Type, Amount = reward.Amount }))];
        given[0].AddSubGiven(new(new() { Type = RewardType.BizPoint, Amount = 1 }));
        Assert.Equal([(RewardType.Diamond, 8), (RewardType.BizPoint, 1)],
            RewardCommons.SortGivenRewardsByDefault(RewardCommons.MergeGivenRewards(given)).Select(line => (line.givingData.Type, line.givingData.Amount)));
    }

    [Fact]
    public void Machines_share_what_there_is_by_their_size()
    {
        Maker logs = new() { SelfProduction = 4 }, small = new() { SelfProduction = 2, SelfValueMult = 1.5 }, large = new() { SelfProduction = 6 };
        ProductionStat[] stats = [logs.ProductionStat, small.ProductionStat, large.ProductionStat];
        foreach (ProductionStat taker in stats[1..])
        {
            taker.AddInput(stats[0]);
            foreach (ProductionStat other in stats[1..]) taker.AddShare(other);
        }
        foreach (ProductionStat stat in stats) stat.UpdateAll();
        Assert.Equal([(4, 1), (1, 1.5), (3, 1)], stats.Select(stat => (stat.RealProduction, stat.TotalValueMult)));
        logs.Change(8);
        Assert.Equal([8, 2, 6], stats.Select(stat => stat.RealProduction));
        Assert.True(stats[1].Validate());
        stats[0].AddInput(stats[1]);
        Assert.False(stats[1].Validate());
    }

    private static T Get<T>(string id) where T : class => GameplayStatics.GameDomain!.GetAssetContent<T>("game/yard/test#" + id)!;

    private sealed class Maker : IProducer
    {
        public Maker() => ProductionStat = new(this);

        public event Action<IProducer>? OnProductionChanged;

        public double OutputCountMultiplier => 1;
        public double SelfProduction { get; set; }
        public double SelfValueMult { get; set; } = 1;
        public Brackwen.PackageFeature.PackageMapping? ProductionPackageMapping => null;
        public ProductionStat ProductionStat { get; }
        public string DisplayName => "";

        public void Change(double production)
        {
            SelfProduction = production;
            OnProductionChanged?.Invoke(this);
        }
    }
}
