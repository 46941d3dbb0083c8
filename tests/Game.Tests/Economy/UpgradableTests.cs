using Engine;
using Game.Tests.Content;
using GameFrameworkV1;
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
        string folder = Directory.CreateTempSubdirectory("saw-").FullName;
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
        Directory.Delete(folder, recursive: true);
    }
}
