using Engine;
using Varrow.Idle;

namespace Game.Tests.Economy;

public class ParameterTests
{
    [Theory]
    [InlineData(typeof(SumEvaluator), 4, 0)]
    [InlineData(typeof(OneSumEvaluator), 5, 1)]
    [InlineData(typeof(SumStackEvaluator), 4, 1)]
    [InlineData(typeof(ProductEvaluator), 1.5, 1)]
    [InlineData(typeof(AdaptProductEvaluator), 2.5, 1)]
    [InlineData(typeof(AverageEvaluator), 4 / 3d, 0)]
    [InlineData(typeof(SumInversedEvaluator), 1 / 1.5 + 0.5 + 2, 0)]
    [InlineData(typeof(MinEvaluator), 0.5, double.MaxValue)]
    [InlineData(typeof(MaxEvaluator), 2, double.MinValue)]
    public void Evaluators_combine_their_members(Type type, double expected, double withoutMembers)
    {
        AbstractEvaluator evaluator = (AbstractEvaluator)System.Activator.CreateInstance(type, "all")!;
        Assert.Equal(withoutMembers, evaluator.Value);
        foreach (double value in (double[])[1.5, 2, 0.5]) evaluator.Add(new Parameter("", value));
        Assert.Equal(expected, evaluator.Value, 1e-12);
        evaluator.RemoveAll();
        Assert.Equal(type == typeof(OneSumEvaluator) ? 0 : withoutMembers, evaluator.Value);
    }

    [Fact]
    public void Evaluators_can_pass_over_zeros()
    {
        Parameter changing = new("", 3);
        FirstNonZeroEvaluator first = new();
        NonZeroAverageEvaluator average = new();
        first.Add(changing);
        foreach (double value in (double[])[0, 2, 4]) average.Add(new ConstantParameter(value));
        Assert.Equal((3, 3), (first.Value, average.Value));
        changing.Value = 0;
        Assert.Equal(3, first.Value);
    }

    [Fact]
    public void A_change_climbs_to_everything_made_of_it_and_is_reckoned_when_read()
    {
        using GameRun run = new();
        Parameter income = new("income", 10), boost = new("boost", 2);
        BridgeParameter currentBoost = new("currentBoost", 1);
        ProductEvaluator boosted = new("boosted");
        boosted.Add(income);
        boosted.Add(currentBoost);
        PowEvaluator squared = new("squared", boosted, new ConstantParameter(2));
        List<double> heard = [];
        squared.OnValueChanged += () => heard.Add(squared.Value);

        currentBoost.Connect(boost);
        boost.Value = 3;
        boost.Value = 3;
        currentBoost.Disconnect();
        boost.Value = 5;
        Assert.Equal([400, 900, 900, 100], heard);

        boosted.Add(income);
        boosted.Value = 7;
        Assert.Equal((10, 4), (boosted.Value, heard.Count));
        Assert.Equal(
            [
                "Error: [boosted (Varrow.Idle.ProductEvaluator)] already contains income (Varrow.Idle.Parameter)",
                "Error: Setting value for Evaluator is not allowed",
            ],
            Log.Lines.Select(line => line.ToString()));
    }

    [Fact]
    public void Values_keep_within_bounds()
    {
        BoundParameter bound = new("", 5, 2);
        bound.Value = 7;
        Parameter source = new("", 5);
        ClampedParameter clamped = new("", source, 10, 20);
        Assert.Equal((5, 10), (bound.Value, clamped.Value));
        clamped.Value = 30;
        Assert.Equal((30, 20), (source.Value, clamped.Value));
    }

    [Theory]
    [InlineData(0.000009, 2)]
    [InlineData(0.00001, 1)]
    [InlineData(-1, 2)]
    public void A_condition_chooses_between_two(double condition, double expected) =>
        Assert.Equal(expected, new TernaryEvaluator("", new Parameter("", condition), new Parameter("", 1), new Parameter("", 2)).Value);

    [Fact]
    public void A_valve_lets_one_parameter_set_another_until_it_is_blocked()
    {
        Parameter source = new("", 7), target = new("", 2);
        ParameterValve valve = new(source, target);
        valve.Release();
        source.Value = 8;
        Assert.Equal(8, target.Value);
        valve.Block();
        source.Value = 9;
        Assert.Equal(2, target.Value);
    }
}
