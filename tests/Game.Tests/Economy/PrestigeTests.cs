using Brackwen;
using Brackwen.PrestigeFeature;
using Game.Tests.Content;
using Varrow.Idle;

namespace Game.Tests.Economy;

public class PrestigeTests
{
    private const string Ladder = """
        <PrestigeContainer id="ladder" factoryIncome="income"/>
        <Prestige id="first"/>
        <Prestige id="second" index="1" multiplier="1.5"/>
        <Prestige id="third" index="2" multiplier="2"/>
        <VariableDoubleCSO_Saveless id="income" startValue="1"/>
        <BindedParam id="link" sourceValue="income" targetParameters="factory GoldMultiplier; factory GoldMultiplierNoRV"/>
        <FactoryParameters id="factory"/>
        """;

    [Theory]
    [InlineData(2, 3)]
    [InlineData(0, 1)]
    [InlineData(-1, 1)]
    public void Every_level_reached_multiplies_the_income(int level, double expected)
    {
        using ContentRun run = new(Ladder);
        run.Get<PrestigeContainer>().ApplyPrestigeBoost(level);
        Assert.Equal(expected, run.Get<FactoryParameters>().GoldMultiplier.Value);
    }

    [Fact]
    public void A_ladder_with_a_gap_ends_the_start()
    {
        using ContentRun run = new(Ladder.Replace("index=\"1\"", "index=\"3\""), begin: false);
        Assert.Equal("Wrong Prestige index data", Assert.Throws<InvalidOperationException>(run.Begin).Message);
    }

    [Fact]
    public void A_level_costs_several_currencies()
    {
        using ContentRun run = new("""
            <CurrencyResourceFromWorld id="cash" currency="Gold"/>
            <CurrencyResourceFromWorld id="fame" currency="Reputation"/>
            <Prestige id="second" index="1" spendablesConfig="fame 5; cash 10^6"/>
            """);
        Prestige second = run.Get<Prestige>();
        Assert.Equal((1e6, 5, 0), (second.GetCost(Currency.Gold), second.GetCost(Currency.Reputation), second.GetCost(Currency.Diamond)));
        run.Get<CurrencyResourceFromWorld>("cash").AddAmount(1e6);
        run.Get<CurrencyResourceFromWorld>("fame").AddAmount(4);
        Assert.False(second.SpendableConsumer.CanSpendAll.Value);
        run.Get<CurrencyResourceFromWorld>("fame").AddAmount(1);
        Assert.True(second.SpendableConsumer.CanSpendAll.Value);
    }
}
