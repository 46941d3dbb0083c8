using Engine;
using OstrelExtra;
using OstrelExtra.DataArchitecture;
using OstrelExtra.Pathing;

namespace Game.Tests.Library;

public class ToolkitValueTests
{
    [Fact]
    public void A_value_tells_when_it_is_set()
    {
        int calls = 0;
        EventedDouble value = new(5);
        value.AddCallback(() => calls++);
        value.Value = 5;
        Assert.Equal((1, 5), (calls, (double)value));
        value.checkEquals = true;
        value.Value = 5;
        value.SilentSet(double.NaN);
        value.Value = double.NaN;
        value.SetObjectValue(7);
        value.SetObjectValue(null);
        Assert.Equal((1, double.NaN), (calls, value.GetObjectValue()));
        value.ForceSet(double.NaN);
        value.SetObjectValue(7.0);
        Assert.Equal((3, 7), (calls, value.Value));
    }

    [Fact]
    public void Tags_sort_and_refuse_what_is_no_tag()
    {
        TaggedObject<int>[] texts = [new() { tag = "b", obj = 1 }, new() { tag = "a", obj = 2 }];
        Assert.Equal([2, 1], texts.Order().Select(static entry => entry.obj));
        EnumTaggedObject<DayOfWeek, int> day = new() { tag = DayOfWeek.Friday };
        day.tagValue = ConsoleColor.Red;
        Assert.Equal(DayOfWeek.Friday, day.tag);
        Assert.True(day.CompareTo(new EnumTaggedObject<DayOfWeek, int> { tag = DayOfWeek.Monday }) > 0);
    }

    [Fact]
    public void Weights_decide_and_close_values_group()
    {
        using GameRun run = new(seed: 1);
        int[] picked = new int[3];
        for (int i = 0; i < 1000; i++) picked[BasicGenerator.GetWeightedRandom([(0, 1), (1, 3), (2, 0f)])]++;
        Assert.InRange(picked[1], 700, 800);
        Assert.Equal(0, picked[2]);
        Assert.Null(BasicGenerator.GetWeightedRandom<string>([]));

        Dictionary<string, float> values = new() { ["z"] = 10, ["x"] = 0, ["y"] = 1 };
        Assert.Equal(["x y z"], Groups(1));
        Assert.Equal(["x y", "z"], Groups(0.2f));

        IEnumerable<string> Groups(float factor) =>
            BasicGenerator.GroupByProximity(values, factor).Select(static group => string.Join(' ', group));
    }

    [Fact]
    public void Places_are_found_along_a_path()
    {
        List<Point> points = [];
        for (int i = 0; i < 5; i++) points.Add(new(i, new(2 * i, 0, 0), Vector3.Right, Vector3.Up, i == 0 ? 0 : 2, 2 * i));
        for (int i = 0; i < 5; i++) points[i].UpdateLinked(i > 0 ? points[i - 1] : null, i < 4 ? points[i + 1] : null);

        Assert.Equal([3, 4, 0, 8], new[] { 3f, 4, 0, 8 }.Select(dist => PathProcessUtils.Interpolate(points, dist)!.position.X));
        Assert.Equal((2, 2), (PathProcessUtils.Interpolate(points, 4)!.index1, PathProcessUtils.Interpolate(points, 4)!.index2));
        Assert.Null(PathProcessUtils.Interpolate(points, 8.1f));
        Assert.Null(PathProcessUtils.Interpolate(points, -1));
        Assert.Equal(5, PathProcessUtils.InterpolateFromPoint(points, 3, -1)!.totalDist);
        Assert.Null(PathProcessUtils.InterpolateFromPoint(points, 5, 0));

        Assert.Equal([5, 0, 8], new[] { 2.5f, -1, 4.5f }.Select(i => PathProcessUtils.InterpolatePosition(points, i, true)!.position.X));
        Assert.Null(PathProcessUtils.InterpolatePosition(points, -1, false));
        Assert.Equal([0, 4, 8], PathProcessUtils.Explode(points, 3, 8).Select(static position => position.X));
        Assert.Equal([0], PathProcessUtils.Explode(points, 1, 8).Select(static position => position.X));
        Assert.Equal([0, 4, 8], PathProcessUtils.SmoothExplode(points, 3, 8).Select(static position => position.X));
    }
}
