using Engine;
using Varrow.Idle;

namespace Game.Tests.Economy;

public class FormulaTests
{
    [Theory]
    [InlineData("""<LinearFormula id="f"/>""", 5, 6, 1, 3, 9)]
    [InlineData("""<ExponentialFormula id="f" a="10" b="100" c="2" d="1"/>""", 1, 410, 0, 2, 620)]
    [InlineData("""<ExponentialFormula id="f" b="100" c="1"/>""", 7, 100, 0, 3, 300)]
    [InlineData("""<ArrayValueFormula id="f" values="5; 7; 9"/>""", -4, 5, 1, 3, 25)]
    [InlineData("""<ArrayValueFormula id="f"/>""", 3, 0, 1, 3, 0)]
    [InlineData("""<StepFormula id="f" steps="4 20; 1 5; 1 10"/>""", 3, 10, 2, 3, 40)]
    [InlineData("""<StepFormula id="f" steps="4 20; 1 10"/>""", 0, 0, 0, 2, 10)]
    [InlineData("""<StepFormula id="f" steps="4 20; 1 10" evaluationMode="Sum"/>""", 5, 70, 4, 2, 120)]
    [InlineData("""<StepFormula id="f" steps="4 20; 1 10" evaluationMode="Product"/>""", 4, 20000, 0, 3, 111)]
    public void Levels_have_values_and_sums(string formula, int level, double value, int from, int count, double sum)
    {
        using GameRun run = new();
        ContentFolder.Put("formula.xml", formula);
        AbstractFormula read = Assets.Find<AbstractFormula>("f")!;
        Assert.Equal((value, sum), (read.Evaluate(level), read.AggregatedValue(from, count)));
        Assert.Equal(0, read.AggregatedValue(from, 0));
    }

    /// <summary>What the money pays for is never more than it covers, and never a level less.</summary>
    [Theory]
    [InlineData(10, 2, 5, 66, 3)]
    [InlineData(10, 2, 5, 65.9, 2)]
    [InlineData(10, 2, 5, 19, 0)]
    [InlineData(10, 0, 5, 30, 3)]
    [InlineData(0, 2, 0, 6, 3)]
    public void Money_buys_levels_that_rise_steadily(double a, double b, int level, double money, int expected)
    {
        Assert.Equal(expected, UpgradeUtils.GetMaxUpgrades_Linear(a, b, level, money, 1));
        Assert.Equal(expected, UpgradeUtils.GetMaxUpgrades_Linear(a, b, level, money / 2, 0.5));
        Assert.Equal((1, a + b * level), UpgradeUtils.GetUpgrades_Linear(a, b, level, money + 1, 1, 1));
    }

    [Theory]
    [InlineData(100, 2, 0, 700, 3)]
    [InlineData(100, 2, 0, 699, 2)]
    [InlineData(100, 1.2, 0, 364, 3)]
    [InlineData(100, 1, 9, 300, 3)]
    [InlineData(1e9, 1.15, 100, 5, 0)]
    public void Money_buys_levels_that_multiply(double a, double b, int level, double money, int expected)
    {
        Assert.Equal(expected, UpgradeUtils.GetMaxUpgrades(a, b, level, money, 1));
        double all = UpgradeUtils.GetBulkCost(a, b, level, 50, 1);
        Assert.Equal((expected, expected == 0 ? all : UpgradeUtils.GetBulkCost(a, b, level, expected, 1)),
            UpgradeUtils.GetUpgrades(a, b, level, money, 50, 1));
    }
}
