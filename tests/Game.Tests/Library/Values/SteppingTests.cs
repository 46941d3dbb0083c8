using Engine;
using OstrelExtra;
using OstrelExtra.Idle;
using OstrelExtra.Times;
using Mode = OstrelExtra.Times.TimeIntervalPicker.IntervalModes;

namespace Game.Tests.Library;

public class SteppingTests
{
    [Theory]
    [InlineData(IncrementValue.Type.Add, IncrementValue.ClampType.None, 8)]
    [InlineData(IncrementValue.Type.Mult, IncrementValue.ClampType.None, 18)]
    [InlineData(IncrementValue.Type.Mult, IncrementValue.ClampType.Max, 10)]
    [InlineData(IncrementValue.Type.Pow, IncrementValue.ClampType.Min, 64)]
    [InlineData(IncrementValue.Type.Add, IncrementValue.ClampType.Both, 9)]
    public void Values_grow_in_steps(IncrementValue.Type type, IncrementValue.ClampType clamp, float expected) => Assert.Equal(
        expected, new IncrementValue { type = type, start = 2, delta = 3, clampType = clamp, range = new(10, 9) }.GetValue(2));

    [Fact]
    public void Values_of_any_size_are_exact()
    {
        IncrementValue value = new() { type = IncrementValue.Type.Mult, start = 2, delta = 10 };
        Assert.Equal("2" + new string('0', 40), $"{value.GetValueBigInt(40)}");
        Assert.Equal("f(x) = 2 * 10^x", value.GetFormula());
        value = new() { start = 0.5f, delta = 0.25f, clampType = IncrementValue.ClampType.Max, range = new(0, 1e18f) };
        Assert.Equal(250_000_000_000_000_000, value.GetValueBigInt(1_000_000_000_000_000_000));
        Assert.StartsWith("f(x) = 0.5 + 0.25*x , f(x) <= ", value.GetFormula());
    }

    [Theory]
    [InlineData(TimePeriodType.Month, 1, "2024-02-29", TimePeriodType.Year)]
    [InlineData(TimePeriodType.Week, -1, "2024-01-24", TimePeriodType.Month)]
    [InlineData(TimePeriodType.Year, 1, "2025-01-31", TimePeriodType.Year)]
    public void Periods_go_by_the_calendar(TimePeriodType period, int amount, string expected, TimePeriodType longer)
    {
        Assert.Equal(DateTime.Parse(expected), new DateTime(2024, 1, 31).AddPeriod(period, amount));
        Assert.Equal(longer, period.GetUpperPeriod());
        Assert.Equal(TimePeriodType.Week, TimePeriodType.Week.GetLowerPeriod(TimePeriodUtils.CommonTypes));
    }

    [Fact]
    public void Numbers_stay_until_the_next_step()
    {
        StepNumber prices = new() { steps = [new() { step = 5, value = 20 }, new() { step = 10, value = 40 }, new() { value = 10 }] };
        Assert.Equal([7, 10, 10, 20, 40], new[] { -1, 0, 4, 5, 99 }.Select(level => prices.GetValue(level, 7)));
        Assert.Equal((70, 20, 90, 60),
            (prices.GetSum(0, 10, true), prices.GetSum(3, 7, true), prices.GetSum(-3, 6, false), prices.GetSum(6, 8, false)));
        Assert.Equal((10 * 10 * 20 * 20, 20, 1),
            (prices.GetProduct(3, 6, false), prices.GetProduct(3, 6, true), prices.GetProduct(-4, -1, false)));
        prices.steps.Add(new() { step = 7, value = 30 });
        Assert.Equal((30, 100), (prices.GetValue(9, 0), prices.GetSum(0, 10, true)));
    }

    /// <summary>The quick sums must be those of all terms.</summary>
    [Fact]
    public void Formulas_are_summed()
    {
        foreach (IncrementNumber.Operator outer in Enum.GetValues<IncrementNumber.Operator>())
            foreach (IncrementNumber.Operator inner in Enum.GetValues<IncrementNumber.Operator>())
                foreach ((double from, double to, double by) in new[] { (0, 4, 1), (1, 2, 0.1), (3, 3, 1), (4, 2, 1.0) })
                {
                    IncrementNumber number = new(2, 3) { op1 = outer, op2 = inner };
                    double sum = 0;
                    for (double x = from; x <= to + 1e-9; x += by) sum += number.GetValue(x);
                    Assert.Equal(1, (number.GetValue(from, to, by) + 1) / (sum + 1), 1e-9);
                }
        Assert.Equal((18, 26),
            (new IncrementNumber(2, 3, expo: true).GetValue(2), new IncrementNumber(2, 3, expo: true).GetValue(0, 2, 1)));
    }

    [Theory]
    [InlineData(Mode.StartToStart, "2001-03-01 01:00", 425)]
    [InlineData(Mode.StartToStart, "2001-03-01 03:00", null)]
    [InlineData(Mode.EndToStart, "2000-01-03 04:30", 2)]
    [InlineData(Mode.StartToEnd, "2000-01-02 21:00", 2)]
    [InlineData(Mode.StartToStart, "1999-12-31 01:00", null)]
    public void Windows_open_again_and_again(Mode mode, string moment, int? expected)
    {
        TimeIntervalPicker daily = new() { mode = mode, interval = new() { day = 1 }, duration = new() { hour = 2 } };
        Assert.Equal(expected, daily.IsInAnyInterval(DateTime.Parse(moment), out var window) ? window.Index : null);
        TimeIntervalPicker monthly = new() { interval = new() { month = 1 }, duration = new() { day = 1 } };
        Assert.True(monthly.IsInAnyInterval(new(2024, 3, 1, 12, 0, 0), out window));
        Assert.Equal(new(2024, 3, 2), window.End);
        Assert.False(new TimeIntervalPicker().IsInAnyInterval(new(2000, 1, 1), out _));
    }

    [Fact]
    public void Chances_follow_the_weights()
    {
        using GameRun run = new(seed: 1);
        WeightedList<string> list = new([("never", 0), ("rare", 1), ("often", 1)]);
        list.SetEntry("often", 3);
        Assert.Equal((4, 0.75f), (list.Sum, list.GetChance("often")));
        var picks = Enumerable.Range(0, 1000).CountBy(_ => list.GetRandom()!).ToDictionary();
        Assert.Equal(2, picks.Count);
        Assert.InRange(picks["often"], 700, 800);
        list.Clear();
        Assert.Null(list.GetRandom());
        Assert.Equal("first", new WeightedList<string>([("first", 0), ("last", 0)]).GetRandom());
        Assert.Null(new WeightedList<string>([("owed", -1)]).GetRandom());
    }
}
