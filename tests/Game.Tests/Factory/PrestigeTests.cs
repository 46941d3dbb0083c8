using Brackwen.PrestigeFeature;
using Engine;
using Varrow;
using Varrow.Idle;

namespace Game.Tests.Factory;

public class PrestigeTests
{
    private const string Upgrades = """
        <CommonUpgradable id="test-saw"><costFormula><LinearFormula/></costFormula><valueFormula><LinearFormula/></valueFormula></CommonUpgradable>
        <CommonUpgradable id="test-roof" prestigeMode="KeepCurrentLevel"><costFormula><LinearFormula/></costFormula><valueFormula><LinearFormula/></valueFormula></CommonUpgradable>
        """;

    /// <summary>What every factory level begins with.</summary>
    internal static double FreshCash => Assets.Find<PrestigeResourceHandler>("fresh-start")!.cash;

    [Fact]
    public void The_next_factory_level_is_paid_once_and_begins_anew_with_more_income()
    {
        using WholeGame game = new(contents: Upgrades);
        World main = WholeGame.Main;
        Upgradable saw = Assets.Find<Upgradable>("test-saw")!, roof = Assets.Find<Upgradable>("test-roof")!;
        saw.SetLevel(7);
        roof.SetLevel(7);
        Prestige next = main.NextPrestigeInfo!;
        double price = next.GetCost(Currency.Gold);
        main.AddGold(price - 1);
        next.SpendToPrestige();
        Assert.Equal((price - 1, 0), (main.Gold, main.PendingPrestigeIndex));

        main.AddGold(price + 51);
        next.SpendToPrestige();
        next.SpendToPrestige();
        Assert.Equal((price + 50, 1), (main.Gold, main.PendingPrestigeIndex));
        game.Until(() => !GameplayStatics.IsInTransition);
        Assert.Equal((1, FreshCash, next.Multiplier), (main.PrestigeIndex, main.Gold, main.GetTimeTravelEarning()));
        Assert.Equal((1, 7), (saw.CurrentLevel, roof.CurrentLevel));
        Assert.Empty(WholeGame.Errors);
    }

    [Theory]
    [InlineData(1.9, false)]
    [InlineData(2.1, true)]
    public void Whoever_would_lose_most_of_their_coins_is_asked_first(double prices, bool isAsked)
    {
        using WholeGame game = new();
        World main = WholeGame.Main;
        PopupController popups = PopupController.Instance!;
        main.AddGold(main.NextPrestigeInfo!.GetCost(Currency.Gold) * prices);
        popups.Show<PrestigePopup>();
        game.Frame(1);
        PrestigeView next = popups.Container!.Current!.Object.GetAllInChildren<PrestigeView>().Single();
        next.Prestige();
        Assert.Equal(isAsked ? 0 : 1, main.PendingPrestigeIndex);
        if (!isAsked) return;
        game.Frame(1);
        Assert.IsType<AlertPopup>(popups.Container.Current).OnNoPressed();
        Assert.Equal(0, main.PendingPrestigeIndex);
        next.Prestige();
        game.Frame(1);
        Assert.IsType<AlertPopup>(popups.Container.Current).OnYesPressed();
        Assert.Equal(1, main.PendingPrestigeIndex);
    }
}
