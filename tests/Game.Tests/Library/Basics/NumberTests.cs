using System.Globalization;
using Engine;
using KZRA.Core;
using OstrelExtra;

namespace Game.Tests.Library;

public class NumberTests
{
    [Theory]
    [InlineData(0, "0")]
    [InlineData(999.999, "1000")]
    [InlineData(1234, "1.23k")]
    [InlineData(999_999, "1000k")]
    [InlineData(-2500, "-2.5k")]
    [InlineData(1.5e15, "1.5aa")]
    [InlineData(2.5e93, "2.5ba")]
    [InlineData(1.7e308, "170dt")]
    public void Large_numbers_are_written_in_short_and_read_back(double number, string text)
    {
        CultureInfo before = CultureInfo.CurrentCulture;
        try
        {
            foreach (string culture in new[] { "en-US", "de-DE" })
            {
                CultureInfo.CurrentCulture = new(culture);
                string local = text.Replace(".", CultureInfo.CurrentCulture.NumberFormat.NumberDecimalSeparator);
                Assert.Equal(local, NumberUtils.ShortFormat(number));
                Assert.Equal(local, new GameDouble(number).ToString());
                Assert.True(NumberUtils.TryParse(local, out double read));
                Assert.Equal(number, read, Math.Abs(number) * 0.01);
            }
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }

    [Theory]
    [InlineData("", true, 0)]
    [InlineData("k", false, 0)]
    [InlineData("1.5 m", true, 1.5e6)]
    [InlineData("3x", true, 3)]
    [InlineData("x5", false, 0)]
    public void Odd_texts_are_read_or_refused(string text, bool isRead, double number)
    {
        Assert.Equal(isRead, NumberUtils.TryParse(text, out double read));
        Assert.Equal(number, read);
    }

    [Fact]
    public void Units_count_on_without_a_gap()
    {
        string?[] units = [.. Enumerable.Range(0, 800).Select(NumberUtils.ThousandsToUnit)];
        Assert.Equal(["", "k", "m", "b", "t", "aa", "ab"], units[..7]);
        Assert.Equal(("az", "ba", "zz", "aaa"), (units[30], units[31], units[680], units[681]));
        Assert.False(units.HasDuplicate());
        for (int i = 0; i < 681; i++) Assert.Equal(i, NumberUtils.UnitToThousands(units[i]!));
    }

    [Fact]
    public void Lengths_are_shared_within_their_limits()
    {
        Assert.Equal([20, 70, 10], new FloatSplitter().AddFixed(20).AddFlex(1).AddFlex(1, 0, 10).Split(100));
        Assert.Equal([12.5f, 50, 37.5f], new FloatSplitter().AddFlex(1).AddFlex(1, 50, 0).AddFlex(2).Split(100));
        Assert.Equal([5, 7], new FloatSplitter().AddFixed(5).AddFixed(7).Split(100));
        Assert.Equal([5, 10, 10], new FloatSplitter().AddFixed(5).AddFlex(0).AddFlex(0).Split(25));
        Assert.Equal([10], new FloatSplitter().AddFlex(1, 0, 10).Split(100));
        Assert.Equal([10], new FloatSplitter().AddFlex(0, 1, 10).Split(100));
    }

    [Theory]
    [InlineData(-20, 10, 0)]
    [InlineData(-12.5, 7.5, 7.5)]
    [InlineData(-2.5, 7.5, 2.5)]
    [InlineData(0, 0, 0)]
    [InlineData(10, 0, 10)]
    [InlineData(12.5, 2.5, 7.5)]
    [InlineData(20, 0, 0)]
    [InlineData(-10, 10, 10)]
    public void Numbers_wrap_and_fold_into_a_range(double value, double repeated, double folded)
    {
        Assert.Equal(repeated, MathUtils.Repeat(value, 0, 10));
        Assert.Equal(folded, MathUtils.PingPong(value, 0, 10));
    }

    [Theory]
    [InlineData(2.4f, 0)]
    [InlineData(2.5f, 0)]
    [InlineData(2.6f, 5)]
    [InlineData(7.5f, 10)]
    [InlineData(99, 10)]
    public void Values_snap_to_steps(float value, float snapped) => Assert.Equal(snapped, MathUtils.StepSnap(0, 10, value, 3));

    [Fact]
    public void Ranges_without_length_have_places_too()
    {
        Assert.Equal(5, MathUtils.Map(2, 2, 7, 5, 6));
        Assert.Equal((1, 0, double.NaN), (MathUtils.InverseLerp(2, 2, 3), MathUtils.InverseLerp(2, 2, 1), MathUtils.InverseLerp(2, 2, 2)));
    }

    [Fact]
    public void Elements_fit_a_space_or_a_grid()
    {
        Assert.True(MathUtils.CalculateIdealCount(100, 10, 30, 5, out int count, out float size));
        Assert.Equal((5, 20), (count, size));
        Assert.False(MathUtils.CalculateIdealCount(100, 10, 30, 2, out count, out _));
        Assert.Equal(3, count);
        Assert.Equal(new(4, 4), MathUtils.CalculateIdealCount(10, 1, 2));
        Assert.Equal(new(5, 2), MathUtils.CalculateIdealCount(10, 2, 3));
        Assert.Equal(
            [new(1, 1), new(2, 1), new(2, 2), new(4, 2), new(4, 4)],
            new[] { 0.5f, 2, 3, 5, 9 }.Select(MathUtils.CalculateNearestBiggerPOT));
    }

    [Fact]
    public void Amounts_go_to_those_who_have_least()
    {
        Dictionary<string, float> having = new() { ["A"] = 2, ["B"] = 0, ["C"] = 10 };
        Assert.Equal(new() { ["B"] = 4, ["A"] = 2, ["C"] = 0 }, MathUtils.EquityDistribute(6, having));
        Assert.Equal(30, MathUtils.EquityDistribute(30, having).Values.Sum(), 3);
        Assert.Empty(MathUtils.EquityDistribute(0, having));
        Assert.Equal(
            new() { ["A"] = 3, ["B"] = 1, ["C"] = 2 },
            MathUtils.OrderedDistribute(["A", "B", "C"], 6, holder => holder == "B" ? 1 : 3));
        Assert.Equal(new() { ["A"] = 1 }, MathUtils.OrderedDistribute(["A"], 6, _ => 1));
    }

    [Fact]
    public void Enumerations_step_through_their_values()
    {
        Assert.True(MathUtils.GetPrevEnum(Side.None, true, out Side side));
        Assert.Equal(Side.Left, side);
        Assert.False(MathUtils.GetNextEnum(Side.Left, false, out side));
        Assert.Equal(Side.Left, side);
        RectScaleFitModes mode = RectScaleFitModes.FitInsideScaleDownOnly;
        MathUtils.ShiftEnum(ref mode);
        Assert.Equal(RectScaleFitModes.Stretch, mode);
    }

    [Theory]
    [InlineData(ToIntType.Floor, -1.2f, -2)]
    [InlineData(ToIntType.Ceil, -1.2f, -1)]
    [InlineData(ToIntType.Round, 2.5f, 2)]
    [InlineData(ToIntType.Round, -1.5f, -2)]
    [InlineData((ToIntType)3, -1.7f, -1)]
    public void Numbers_become_whole(ToIntType type, float number, int whole)
    {
        Assert.Equal(whole, type.ToInt(number));
        Assert.Equal(new(whole, 0, 1), type.ToInt(new Vector3(number, 0, 1)));
    }
}
