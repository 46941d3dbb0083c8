using Varrow.Idle;

namespace Game.Tests.Factory;

public class CurrencyCostTests
{
    [Fact]
    public void Costs_follow_the_money_of_their_world_and_add_up()
    {
        using WholeGame game = new();
        World main = WholeGame.Main;
        using FixedCurrencyCost cash = new(main, Currency.Gold, 60), more = new(main, Currency.Gold, 40), gems = new(main, Currency.Diamond, 2);
        int news = 0;
        cash.OnHasChanged += _ => news++;
        main.AddGold(99);
        main.AddDiamond(2);
        Assert.Equal((2, 99, true, false), (news, cash.GetHas(), new[] { cash, gems }.CanPay(), new[] { cash, gems, more }.CanPay()));
        main.AddGold(1);
        Assert.True(new[] { cash, gems, more }.CanPay());
        cash.Dispose();
        more.SpendCurrency(more.Cost);
        Assert.Equal((3, 60), (news, main.Gold));
        using FixedCurrencyCost nowhere = new(null, Currency.Gold, 1);
        Assert.Equal(0, nowhere.GetHas());
    }
}
