using DynamicBonuses;
using Engine;
using Game.Tests.Factory;
using Varrow.Idle;

namespace Game.Tests.Progress;

/// <summary>The village of the yard, as players have it.</summary>
public sealed class VillageTests
{
    private readonly string _folder = TestFolder.New();

    private static World Yard => WholeGame.Main;

    private static VillageManager Village => Yard.VillageManager!;

    private static VillageBuilding Cottage => Village.FirstBuilding!;

    [Fact]
    public void A_house_that_was_built_waits_to_be_opened_fills_with_coins_and_rises_by_orders()
    {
        using (WholeGame game = new(_folder, earns: true))
        {
            Assert.Equal((false, false), (Village.IsAvailable, Cottage.CanUnlock));
            VillageBuilding bakery = House("bakery");
            // Whatever the first customer wanted, it counts for the first house. The next one is its own.
            bakery.ChangeConstructedCount(1);
            bakery.AddXP(24);
            Assert.Equal((1, 0, true), (Cottage.ConstructedCount, bakery.ConstructedCount, Village.IsAvailable));
            bakery.ChangeConstructedCount(1);
            Assert.Equal((1, 1), (Cottage.ConstructedCount, bakery.ConstructedCount));

            Assert.True(Cottage is { HasNoti: true, IsUnlocked: false });
            double income = Bonus("machines/bonuses#income");
            Cottage.Unlock(true);
            Assert.Equal((1, false, 4, 7200), (Cottage.CurrentLevel, Cottage.CanCollect, Cottage.CollectCoinFinal, Cottage.CollectDurationFinal));
            Assert.Equal(1.02, Bonus("machines/bonuses#income") / income, 1e-9);
            WholeGame.Save();
        }
        using (WholeGame game = new(_folder, after: 7300, earns: true))
        {
            Assert.True(Cottage is { IsUnlocked: true, CanCollect: true, CanAutoCollect: false });
            Cottage.CollectCoin();
            Assert.Equal((4, false), (Yard.VillageCoin, Cottage.CanCollect));

            // The first order after the opening is worth a level.
            Cottage.BuyLevel();
            Assert.Equal(1, Cottage.CurrentLevel);
            Cottage.AddXP(20);
            Cottage.BuyLevel();
            Assert.Equal((2, 0, 4.4), (Cottage.CurrentLevel, Cottage.XP, Math.Round(Cottage.CollectCoinFinal, 9)));
            Assert.Equal(1, Yard.Statistics[Brackwen.StatisticsFeature.WorldStatistic.VillageBuildingUpgraded]);
            Assert.Empty(WholeGame.Errors);
        }
    }

    /// <summary>Half of what the houses with owners earn, for two hours at most.</summary>
    [Theory]
    [InlineData(590, null)]
    [InlineData(602, 452.0)]
    [InlineData(606, 454.0)]
    [InlineData(10800, 5400.0)]
    public void The_time_away_is_paid_once_whichever_world_was_open(double away, double? pays)
    {
        using (WholeGame game = new(_folder, earns: true))
        {
            Settle();
            House("bakery").Unlock(true);
            Village.UpdateLastActiveTime();
            GameplayVariables.Instance.SetActiveWorld(WholeGame.West);
            WholeGame.Save();
        }
        using (WholeGame game = new(_folder, after: away, earns: true))
        {
            Settle();
            WallClock.UtcNow = new DateTime(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc).AddSeconds(away);
            Assert.Equal(pays, Village.GetOfflineResult()?.bonus);
            Village.UpdateLastActiveTime();
            Assert.Null(Village.GetOfflineResult());
        }

        // 1.5 coins a second, and nobody who has to collect them.
        static void Settle()
        {
            Cottage.supervisor = null;
            Cottage.SetCollectorOverridingConfig(new() { collectCoinFormula = new LinearFormula { a = 15, b = 0 },
                collectDurationFormula = new LinearFormula { a = 10, b = 0 } });
            Cottage.Unlock(true);
        }
    }

    [Fact]
    public void An_owner_collects_and_makes_the_house_earn_more()
    {
        using WholeGame game = new(earns: true);
        Assert.False(Cottage.Supervisor!.GrowthModule.Unlockable.IsAvailable.Value);
        Cottage.Unlock(true);
        Assert.True(Cottage.Supervisor.GrowthModule.Unlockable.IsAvailable.Value);
        Cottage.Supervisor.GrowthModule.CardResource.AddAmount(1);
        Cottage.Supervisor.GrowthModule.UnlockConsumer.TrySpend();
        Assert.Equal((true, 5), (Cottage.CanAutoCollect, Cottage.CollectCoinFinal));
    }

    [Fact]
    public void The_bridge_is_built_at_the_next_start_and_each_island_has_its_own_look_of_the_statue()
    {
        using (WholeGame game = new(_folder, earns: true))
        {
            Yard.AddVillageCoin(1600);
            foreach (VillageBuilding house in Village.Islands[0].Buildings.Take(5)) house.Unlock(true);
            Assert.False(Village.Islands[1].CanUnlocked);

            Village.Islands[0].Buildings[5].Unlock(true);
            Assert.Equal((true, false), (Village.Islands[1].CanUnlocked, Village.Islands[1].IsUnlocked));
            WholeGame.Save();
        }
        double withBoth;
        using (WholeGame game = new(_folder, after: 60, earns: true))
        {
            Assert.Equal((true, 100), (Village.Islands[1].IsUnlocked, Yard.VillageCoin));

            VillageStatueVisual hare = Look("hare-hour");
            double before = Bonus("machines/bonuses#income");
            RewardCommons.GiveReward(Yard, new GivingRewardData { Type = RewardType.VillageStatueVisual, Amount = 1, VillageStatue = hare }, new(default));
            withBoth = Bonus("machines/bonuses#income");
            Assert.Equal(1.05, withBoth / before, 1e-9);

            hare.TriggerRequestActivate();
            Village.SetIslandIndex(1);
            Look("founder").TriggerRequestActivate();
            WholeGame.Save();
        }
        using (WholeGame game = new(_folder, after: 120, earns: true))
        {
            Assert.Equal("hare-hour", Village.VillageStatue!.ActiveVisual!.ID);
            Village.SetIslandIndex(1);
            Assert.Equal(("founder", withBoth), (Village.VillageStatue.ActiveVisual.ID, Bonus("machines/bonuses#income")));
            Assert.Empty(WholeGame.Errors);
        }
    }

    [Fact]
    public void Baskets_hold_cards_of_those_whose_houses_stand()
    {
        using WholeGame game = new(earns: true);
        House("bakery").Unlock(true);
        ChestCSO basket = Assets.Load<ChestCSO>("game/yard/village/baskets#picnic")!;
        Assert.All(Enumerable.Range(0, 20).SelectMany(_ => basket.RewardGenerator.GenerateRewards(basket).rewards),
            static reward => Assert.Same(House("bakery").Supervisor, reward.reward.target));
    }

    [Fact]
    public void The_goal_for_houses_leads_to_a_door_that_can_be_opened()
    {
        using WholeGame game = new(earns: true);
        Cottage.ChangeConstructedCount(1);
        Mission2 goal = Yard.Mission2Manager.GetMissionSet("road")!.GetMission("2-houses")!;
        goal.Redirect!.Redirect(goal);
        game.Until(static () => Village.IsVisuallyActive);
    }

    private static VillageBuilding House(string name) => Village.Buildings.First(house => house.Name == name);

    private static VillageStatueVisual Look(string name) => Village.VillageStatue!.Visuals.First(look => look.Name == name);

    private static double Bonus(string endpoint) => Assets.Load<BonusEndpoint>($"game/yard/{endpoint}")!.BonusValueCombiner.GetCombinedBonusValue();
}
