using Engine;
using OstrelExtra;

namespace Game.Tests.Library;

public class RangeTests
{
    [Fact]
    public void Ends_stand_in_either_order()
    {
        RangeFloat range = new(3, 1);
        Assert.Equal((1, 3, 2), (range.Min, range.Max, range.Avg));
        Assert.Equal((2, 1, -1), (range.Lerp(0.5f), range.Lerp(2), range.Lerp(2, unclamped: true)));
        Assert.Equal((1, 2), (range.InverseLerp(-1), range.InverseLerp(-1, unclamped: true)));
        Assert.Equal((3, 3), (range.Clamp(5), new RangeDouble(3, 1).Clamp(5)));
        Assert.Equal((0, 0), (new RangeFloat(2, 2).InverseLerp(7), new RangeDouble(2, 2).InverseLerp(7)));
        Assert.Equal("3.00 - 1.00", range.ToString());
        Assert.Equal((2, 2, 4), (new RangeInteger(0, 3).Lerp(0.5f), new RangeInteger(0, 5).Lerp(0.5f), new RangeInteger(5, 0).Lerp(0.2f)));
    }

    [Fact]
    public void Every_whole_number_can_come_up()
    {
        GameRandom.Seed(1);
        RangeInteger range = new(3, 1);
        Assert.Equal([1, 2, 3], Enumerable.Range(0, 100).Select(_ => range.Rnd).Distinct().Order());
    }

    [Theory]
    [InlineData(ComparisonOperator.Equal, "010")]
    [InlineData(ComparisonOperator.NotEqual, "101")]
    [InlineData(ComparisonOperator.Greater, "001")]
    [InlineData(ComparisonOperator.GEqual, "011")]
    [InlineData(ComparisonOperator.Less, "100")]
    [InlineData(ComparisonOperator.LEqual, "110")]
    [InlineData(ComparisonOperator.Equal | ComparisonOperator.Less, "000")]
    public void Numbers_are_compared(ComparisonOperator comparison, string results) =>
        Assert.Equal(results, string.Concat(new[] { 1, 2, 3 }.Select(a => comparison.IsTrue(a, 2) ? 1 : 0)));
}
