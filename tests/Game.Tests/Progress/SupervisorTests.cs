using Brackwen;
using DynamicBonuses;
using Game.Tests.Content;
using SupervisorV2;
using Varrow;

namespace Game.Tests.Progress;

public class SupervisorTests
{
    /// <summary>Hired for 1 card and 5 gears, three levels, each for 2 cards more. Doubles what she looks after, then trebles it.</summary>
    private const string Olga = """
        <CurrencyResourceSelfAmount id="gears" currency="Gear"/>
        <SupervisorCardResource id="cards"/>
        <BonusEndpoint id="pay" bonusOperatorType="Multiply">
          <combiner><BonusValueCombine id="pays" combineType="Product"/></combiner>
        </BonusEndpoint>
        <SupervisorBehavior_GenericEffect id="effect" supervisor="olga">
          <effectConfigs><SupervisorEffectConfig bonusEndpoint="pay"><valueCalculator mode="Formula" formula="1+x"/></SupervisorEffectConfig></effectConfigs>
        </SupervisorBehavior_GenericEffect>
        <Supervisor id="olga">
          <growthModuleConfig cardResource="cards" maxLevelIndex="2" autoAvailableOnCard="true">
            <unlockSpendableConfig entries="cards 1; gears 5"/>
            <upgradeSpendableConfig entries="cards 2*(x+1)"/>
          </growthModuleConfig>
          <behaviorModuleConfig behaviors="effect"/>
          {0}
        </Supervisor>
        <SupervisorManager id="people"/>
        """;

    [Fact]
    public void Cards_hire_a_manager_and_raise_her_levels_and_that_lasts()
    {
        string folder = TestFolder.New();
        using (ContentRun run = new(Olga.Replace("{0}", ""), folder))
        {
            (Supervisor olga, CurrencyResourceSelfAmount gears) = (run.Get<Supervisor>(), run.Get<CurrencyResourceSelfAmount>());
            SupervisorGrowthModule growth = olga.GrowthModule;
            Assert.Equal((0, 1, false), (growth.ActualLevel.Value, Pay(run), growth.Unlockable.IsAvailable.Value));
            growth.CardResource.AddAmount(8);
            gears.AddAmount(4);
            growth.UnlockConsumer.TrySpend();
            Assert.Equal((0, 8, 4, false), (growth.ActualLevel.Value, growth.CardResource.Amount.Value, gears.Amount.Value, HasNoti(olga)));
            gears.AddAmount(1);
            Assert.Equal((true, true), (growth.Unlockable.IsAvailable.Value, HasNoti(olga)));
            growth.UnlockConsumer.TrySpend();
            Assert.Equal((1, 7, 0, 2), (growth.ActualLevel.Value, growth.CardResource.Amount.Value, gears.Amount.Value, Pay(run)));
            growth.UpgradeConsumer.TrySpend();
            growth.UpgradeConsumer.TrySpend();
            Assert.Equal((3, 1, 4), (growth.ActualLevel.Value, growth.CardResource.Amount.Value, Pay(run)));
            run.Save();
        }
        using (ContentRun run = new(Olga.Replace("{0}", ""), folder))
        {
            SupervisorGrowthModule growth = run.Get<Supervisor>().GrowthModule;
            Assert.Equal((3, 1, 4), (growth.ActualLevel.Value, growth.CardResource.Amount.Value, Pay(run)));
            growth.CardResource.AddAmount(100);
            growth.UpgradeConsumer.TrySpend();
            Assert.Equal((3, 101, false), (growth.ActualLevel.Value, growth.CardResource.Amount.Value, HasNoti(run.Get<Supervisor>())));
        }
    }

    /// <summary>The game does without her: she learns nothing more and is in no list.</summary>
    [Fact]
    public void Somebody_who_is_rejected_is_left_alone()
    {
        using ContentRun run = new(Olga.Replace("{0}", """<rejectionModuleConfig rejectCondition="is-gone"/>""") + """
            <VariableBoolCSO_Saveless id="gone"/>
            <ConditionGroupCSO id="is-gone" logic="AND"><entries><ConditionGroupEntry boolValue="gone"/></entries></ConditionGroupCSO>
            """);
        (Supervisor olga, SupervisorManager people) = (run.Get<Supervisor>("olga"), run.Get<SupervisorManager>());
        Assert.Equal([olga], people.TechSupervisors);
        run.Get<OstrelExtra.Composition.VariableBoolCSO>("gone").SetCurrentValue(true);
        olga.GrowthModule.CardResource.AddAmount(3);
        olga.GrowthModule.CardResource.RemoveAmount(1);
        Assert.Equal((0, false, false), (olga.GrowthModule.ActualLevel.Value, olga.GrowthModule.Unlockable.IsAvailable.Value, HasNoti(olga)));
        Assert.Empty(people.AllSupervisors);
        Assert.Equal([olga], people.supervisors);
    }

    /// <summary>Older versions saved one number for hired and level.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, 3)]
    public void An_old_level_is_still_worth_the_same(int saved, int level)
    {
        using ContentRun run = new(Olga.Replace("{0}", ""));
        PersistentData data = [];
        data.Set("CurrentLevel", saved);
        SupervisorGrowthModule growth = run.Get<Supervisor>().GrowthModule;
        growth.LoadPersistentData(data);
        Assert.Equal((level, false), (growth.ActualLevel.Value, data.ContainsKey("CurrentLevel")));
    }

    private static double Pay(ContentRun run) => run.Get<BonusEndpoint>().BonusValueCombiner.GetCombinedBonusValue();

    private static bool HasNoti(Supervisor supervisor) => supervisor.NotificationModule.HasNoti.Value;
}
