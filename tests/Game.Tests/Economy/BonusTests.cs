using DynamicBonuses;
using Game.Tests.Content;
using GameFrameworkV1;
using OstrelExtra.Composition;
using Varrow;

namespace Game.Tests.Economy;

public class BonusTests
{
    private const string Endpoints = """
        <BonusEndpoint id="flat" bonusOperatorType="FlatAdd"><combiner><BonusValueCombine id="Sum" combineType="Sum"/></combiner></BonusEndpoint>
        <BonusEndpoint id="times" bonusOperatorType="Multiply">
          <combiner>
            <BonusValueCombine id="Product" combineType="Product"><combinedValue><VariableDoubleCSO_Saveless id="product"/></combinedValue></BonusValueCombine>
          </combiner>
        </BonusEndpoint>
        <BonusEndpoint id="percent" bonusOperatorType="FactorAdd_MinusOne">
          <combiner><BonusValueCombine id="AdaptiveProduct" combineType="AdaptiveProduct"/></combiner>
        </BonusEndpoint>
        <BonusEndpoint id="share" bonusOperatorType="FactorAdd"><combiner><BonusValueCombine id="FactorAdd" combineType="FactorAdd"/></combiner></BonusEndpoint>
        """;

    [Fact]
    public void A_value_follows_all_bonuses_of_its_endpoints()
    {
        using ContentRun run = new(Endpoints);
        BonusEndpoint[] endpoints = [.. new[] { "flat", "times", "percent", "share" }.Select(run.Get<BonusEndpoint>)];
        BasicNumber twice = new(2);
        IBonus[] bonuses = [Give(endpoints[0], new BasicNumber(3)), Give(endpoints[1], twice), Give(endpoints[2], new BasicNumber(1.2))];
        BonusEndpointsUsage income = new(), group = new();
        income.Initialize([.. endpoints[..3], null, endpoints[0]]);
        group.Initialize([endpoints[3]]);
        CalculatedNumber value = new(ConstantNumber.Get(10), income.BonusCalculator);
        List<double> heard = [];
        income.Setup();
        group.Setup();
        Assert.Equal(27, value.Value);
        value.OnValueChanged += () => heard.Add(value.Value);
        income.AddExtraContainer(group.BonusCalculator);
        Give(endpoints[3], new BasicNumber(0.5));
        endpoints[1].RemoveBonusEffect(bonuses[1]);
        twice.SetValue(5);
        endpoints[1].AddBonusEffect(bonuses[1]);
        twice.SetValue(1);
        Assert.Equal([37, 20, 88, 20], heard);
        income.Teardown();
        Assert.Equal(10, value.Value);
    }

    [Theory]
    [InlineData("flat", 0, 3.5)]
    [InlineData("times", 1, 3)]
    [InlineData("percent", 1, 2.5)]
    [InlineData("share", 1, 4.5)]
    public void An_endpoint_makes_one_number_of_its_bonuses(string id, double ofNone, double of15And2)
    {
        using ContentRun run = new(Endpoints);
        BonusEndpoint endpoint = run.Get<BonusEndpoint>(id);
        Assert.Equal(ofNone, endpoint.BonusValueCombiner.GetCombinedBonusValue());
        IBonus first = Give(endpoint, new BasicNumber(1.5));
        Give(endpoint, new BasicNumber(2));
        endpoint.AddBonusEffect(first);
        Assert.Equal((of15And2, 1), (endpoint.BonusValueCombiner.GetCombinedBonusValue(), Logged.Errors.Count()));
        if (id == "times") Assert.Equal(of15And2, run.Get<VariableDoubleCSO>("product").Value);
    }

    /// <summary>Its bonus comes and goes with the condition, and knows what the next level brings.</summary>
    [Fact]
    public void Authors_give_a_bonus_without_anybody()
    {
        using ContentRun run = new(Endpoints + """
            <VariableBoolCSO_Saveless id="is-open"/>
            <LevelCSO id="level" maxLevel="3"/>
            <LeveledDoubleCSO id="by-level" level="level" formulaString="lvl*2"/>
            <BonusExtraSO_NextBonusValueProvider_ByLeveledDoubleCSO id="next" leveledDoubleCSO="by-level"/>
            <BonusActivatorSO id="gift" bonusEndpoint="times" condition="is-open" bonusValueCSO="by-level" bonusExtraSOs="next"/>
            """);
        VariableDoubleCSO product = run.Get<VariableDoubleCSO>("product");
        VariableBoolCSO isOpen = run.Get<VariableBoolCSO>("is-open");
        LevelCSO level = run.Get<LevelCSO>("level");
        Assert.Equal(1, product.Value);
        isOpen.SetCurrentValue(true);
        IBonus bonus = run.Get<BonusEndpoint>("times").BonusValueCombiner.Bonuses.Single();
        Assert.True(bonus.TryGetBonusExtra(out IBonusExtra_NextBonusValueProvider? next));
        Assert.Equal((2, 4, true), (product.Value, next!.NextBonusValue.Value, next.HasNextBonusValue.Value));
        level.SetLevel(3);
        Assert.Equal((6, 6, false), (product.Value, next.NextBonusValue.Value, next.HasNextBonusValue.Value));
        isOpen.SetCurrentValue(false);
        Assert.Equal(1, product.Value);
    }

    [Theory]
    [InlineData(BonusDisplayConfig.ValueConversion.Standard, "x{0}", 1500, "x1.5k")]
    [InlineData(BonusDisplayConfig.ValueConversion.Double, "+{0:0.##}", 0.25, "+0.25")]
    [InlineData(BonusDisplayConfig.ValueConversion.TimeAuto, "{0}", 3725, "1h2min5s")]
    [InlineData(BonusDisplayConfig.ValueConversion.TimeAuto, "{0}", -5, "0s")]
    [InlineData(BonusDisplayConfig.ValueConversion.TimeMinute, "{0}", 90, "2min")]
    public void A_bonus_is_written_for_the_player(BonusDisplayConfig.ValueConversion conversion, string format, double value, string text)
    {
        using ContentRun run = new("");
        BonusDisplayConfig display = new() { displayText = new() { fixedText = "Pay" }, valueConversion = conversion, valueFormat = format };
        Assert.Equal((text, "Pay: " + text), (display.FormatValue(value), display.FullBonusTextFormatter.Format(value)));
    }

    private static BonusByNumber Give(BonusEndpoint endpoint, INumber value)
    {
        BonusByNumber bonus = new(endpoint, SimpleBonusSource.Get("test"), value);
        endpoint.AddBonusEffect(bonus);
        return bonus;
    }
}
