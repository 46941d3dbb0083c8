using Game.Tests.Content;
using Varrow;
using Varrow.Idle;

namespace Game.Tests.Economy;

public class UpgradableTests
{
    private const string Saw = """
        <CommonUpgradable id="saw" displayName="saw" parameters="values" microBoosts="10 2 false Speed; 25 2 true Value; 50 3 true Value">
          <costFormula><LinearFormula/></costFormula>
          <valueFormula><LinearFormula a="0" b="10"/></valueFormula>
        </CommonUpgradable>
        <UpgradableParameters id="values"/>
        """;

    [Fact]
    public void Many_levels_are_bought_at_once_and_stay_after_a_restart()
    {
        string folder = TestFolder.New();
        using (ContentRun run = new(Saw, folder))
        {
            Upgradable saw = run.Get<Upgradable>();
            Assert.Equal((1, 2, 10), (saw.CurrentLevel, saw.Price, saw.FinalValue));
            saw.SetLevel(95);
            saw.CostReduceParameter.Add(new ConstantParameter(0.25));
            Assert.Equal((367.5, 100, 0), (saw.BulkUpgrades(10), saw.CurrentLevel, saw.Price));
            run.Save();
        }
        using (ContentRun run = new(Saw, folder))
        {
            Upgradable saw = run.Get<Upgradable>();
            int news = 0;
            saw.OnChanged += _ => news++;
            Assert.Equal((100, 12000, 0, false), (saw.CurrentLevel, saw.FinalValue, saw.BulkUpgrades(10), saw.CanUpgrade(1e9)));
            saw.SetLevel(120);
            Assert.Equal((120, 0, 1), (saw.CurrentLevel, saw.BulkUpgrades(1) + saw.Upgrade(), news));
        }
    }

    [Fact]
    public void Boosts_and_generations_come_with_the_levels_and_go_with_a_reset()
    {
        using ContentRun run = new(Saw);
        Upgradable saw = run.Get<Upgradable>();
        List<string> heard = [];
        saw.ValueChanged += (category, value) => heard.Add($"{category}:{value}");
        saw.UpgradeInternal(29);
        Assert.Equal((1200, 1, 50, 25), (saw.FinalValue, saw.EvolvedIndex, saw.EvolvedLevel, saw.LastMicroBoost!.level));
        saw.SetLevel(12);
        Assert.Equal((240, 0, 25), (saw.FinalValue, saw.EvolvedIndex, saw.EvolvedLevel));
        saw.SetLevel(60);
        Assert.Equal((7200, 2, 0), (saw.FinalValue, saw.EvolvedIndex, saw.EvolvedLevel));
        Assert.Equal(["2:1", "0:30", "0:1", "0:12", "2:1", "2:2", "0:60"], heard);
    }

    [Fact]
    public void A_level_waits_for_something_else_also_after_a_reset()
    {
        using ContentRun run = new(Saw.Replace("microBoosts", "upgradeConstraint='3 plane 0 GEqual 2' microBoosts") + """
            <CommonUpgradable id="plane" displayName="Plane">
              <costFormula><LinearFormula/></costFormula>
              <valueFormula><LinearFormula/></valueFormula>
            </CommonUpgradable>
            """);
        Upgradable saw = run.Get<Upgradable>("saw"), plane = run.Get<Upgradable>("plane");
        int unlocked = 0;
        saw.ConstraintChanged += _ => unlocked++;
        Assert.Equal((2, 0, 2, true), (saw.Upgrade(), saw.Upgrade(), saw.CurrentLevel, saw.CanUpgrade(3)));
        Assert.Equal(["[Varrow.Idle.CommonUpgradable] Plane Level 2: 1 GEqual 2 => False"], Logged.Errors);
        plane.Upgrade();
        Assert.Equal((3, 1, null), (saw.Upgrade(), unlocked, saw.NextConstraint));
        saw.BulkUpgrades(3);
        plane.Upgrade();
        Assert.Equal(1, unlocked);
        saw.ResetLevel();
        plane.ResetLevel();
        Assert.Equal(2, unlocked);
    }

    [Fact]
    public void Business_points_are_paid_in_whole_ones()
    {
        using ContentRun run = new("""
            <CommonUpgradable id="card" currency="BizPoint" startLevel="0">
              <costFormula><LinearFormula a="2.5"/></costFormula><valueFormula><LinearFormula/></valueFormula>
            </CommonUpgradable>
            """);
        Upgradable card = run.Get<Upgradable>();
        Assert.Equal((2, 4, 6), (card.GetCost(0), card.GetCost(1), card.GetBulkCost(2)));
        card.CostReduceParameter.Add(new ConstantParameter(0.75));
        Assert.Equal(0.5, card.Price);
    }
}
