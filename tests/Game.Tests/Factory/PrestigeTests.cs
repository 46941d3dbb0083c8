using Brackwen.PrestigeFeature;
using Engine;
using Varrow.Idle;

namespace Game.Tests.Factory;

public class PrestigeTests
{
    private const string Upgrades = """
        <CommonUpgradable id="test-saw"><costFormula><LinearFormula/></costFormula><valueFormula><LinearFormula/></valueFormula></CommonUpgradable>
        <CommonUpgradable id="test-roof" prestigeMode="KeepCurrentLevel"><costFormula><LinearFormula/></costFormula><valueFormula><LinearFormula/></valueFormula></CommonUpgradable>
        """;

    [Fact]
    public void The_next_factory_level_is_paid_once_and_begins_anew_with_more_income()
    {
        using WholeGame game = new(contents: Upgrades);
        World main = WholeGame.Main;
        Upgradable saw = Assets.Find<Upgradable>("test-saw")!, roof = Assets.Find<Upgradable>("test-roof")!;
        saw.SetLevel(7);
        roof.SetLevel(7);
        Prestige next = main.NextPrestigeInfo!;
        main.AddGold(999_999);
        next.SpendToPrestige();
        Assert.Equal((999_999, 20, 0), (main.Gold, main.Reputation, main.PendingPrestigeIndex));

        main.AddGold(2_000_001);
        next.SpendToPrestige();
        next.SpendToPrestige();
        Assert.Equal((2_000_000, 15, 1), (main.Gold, main.Reputation, main.PendingPrestigeIndex));
        game.Until(() => !GameplayStatics.IsInTransition);
        Assert.Equal((1, 10_000, 1.5), (main.PrestigeIndex, main.Gold, main.GetTimeTravelEarning()));
        Assert.Equal((1, 7), (saw.CurrentLevel, roof.CurrentLevel));
        Assert.Empty(WholeGame.Errors);
    }
}
