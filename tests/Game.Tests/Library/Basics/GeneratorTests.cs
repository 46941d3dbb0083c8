using Engine;
using OstrelExtra;

namespace Game.Tests.Library;

public class GeneratorTests
{
    [Fact]
    public void Sums_are_split_as_well_as_they_can_be()
    {
        using GameRun run = new(seed: 1);
        Assert.Equal([5, 5], BasicGenerator.GenerateNumbersWithSum(10, [3, 5], 2, 50));
        Assert.Empty(BasicGenerator.GenerateNumbersWithSum(2, [3, 5], 3, 5)!);
        Assert.Null(BasicGenerator.GenerateNumbersWithSum(10, [], 3, 5));
        for (int i = 0; i < 100; i++) Assert.Equal(20, BasicGenerator.GenerateNumbersWithSum(20, [1, 2, 5], 8, 500)!.Sum());
    }

    [Fact]
    public void Places_keep_apart()
    {
        using GameRun run = new(seed: 1);
        List<Vector3> places = BasicGenerator.GenerateSeparatedPositions(() => new(GameRandom.Range(0f, 10), 0, 0), 4, 1.5f, 200,
            [new(5, 0, 0)]);
        float[] all = [.. places.Select(place => place.X).Append(5).Order()];
        Assert.All(all.Skip(1).Zip(all), pair => Assert.True(pair.First - pair.Second > 1.5f));
        Assert.Equal(3, BasicGenerator.GenerateSeparatedPositions(() => default, 3, 1, 5).Count);
        Vector3[] sphere = [.. BasicGenerator.GenerateEvenlySpaceSpherePositions(50)];
        Assert.All(sphere, point => Assert.Equal(1, point.Length, 1e-5f));
        Assert.True(sphere.Aggregate(static (a, b) => a + b).Length < 1);
    }

    [Fact]
    public void Throws_come_down_where_they_should()
    {
        Assert.Equal(new(2, 10, 0), TrajectoryCalculator.CalculateStartVelocity(default, new(4, 0, 0), 5, -10, out float time));
        Assert.Equal(2, time);
        // Up and down again: twice the height.
        Assert.Equal(10, TrajectoryCalculator.CalculateArcLength(default, default, 5, 8), 1e-3f);
        Assert.Equal(4, TrajectoryCalculator.CalculateArcLength(default, new(4, 0, 0), 5, 1));
    }

    [Fact]
    public void Lines_and_corners_are_found()
    {
        Assert.Equal([new(0, 0), new(1, 0), new(2, 1), new(3, 1)], Bresenham.SegmentCoordinates(new(0, 0), new(3, 1)));
        Assert.Equal([new(3, -2)], Bresenham.SegmentCoordinates(new(3, -2), new(3, -2)));
        Assert.Equal([new(0, 0), new(1, 0), new(1, 1), new(2, 0), new(2, 1), new(3, 1)],
            Bresenham.SegmentCoordinatesAA(new(0, 0), new(3, 1)).Distinct().OrderBy(cell => (cell.X, cell.Y)));
        LineEquation view = new(new(1, 10, 0), new(1, -2, 0));
        Assert.Equal((new Vector3(6, 0, 0), null), (view.EvaluateAt(y: 0), view.EvaluateAt(z: 4)));
        Assert.Equal((2, -2, true),
            (new QuadraticEquation(1, 0, -4).FindX(), new QuadraticEquation(1, 0, -4).FindX(neg: true), float.IsNaN(new QuadraticEquation(1, 0, 4).FindX())));
        Assert.Equal((1, 0, -4), (QuadraticEquation.FindA(0, -4, 2), QuadraticEquation.FindB(1, -4, 2), QuadraticEquation.FindC(1, 0, 2)));
        Assert.Equal(new(2, 1, 6, 8), new Padding(1, 2).InsetRect(new(0, 0, 10, 10)));
        Assert.Equal(new(1, 2), new Padding(new Rect(2, 1, 6, 8), new(0, 0, 10, 10)));
        Barycentric corner = new(new(0, 0, 0), new(1, 0, 0), new(0, 1, 0), new(1, 0, 0));
        Assert.Equal((new Barycentric(0, 1, 0), true), (corner, corner.IsInside));
    }

    /// <summary>A flat rectangle: 2 straight, a half circle, 2 back, a half circle.</summary>
    [Theory]
    [InlineData(0, 0, 1, 1, 0)]
    [InlineData(1 / (4 + MathF.Tau), 1, 1, 1, 0)]
    [InlineData((1 + MathF.PI / 2) / (4 + MathF.Tau), 2, 0, 0, -1)]
    [InlineData(0.5f, 0, -1, -1, 0)]
    [InlineData(-0.25f, -2, 0, 0, 1)]
    [InlineData(1, 0, 1, 1, 0)]
    public void One_can_walk_around_a_rounded_rectangle(float part, float x, float y, float alongX, float alongY)
    {
        (Vector2 point, Vector2 along) = new RoundedRect(new(4, 2), 5).GetPoint(part);
        Assert.Equal(0, (point - new Vector2(x, y)).Length + (along - new Vector2(alongX, alongY)).Length, 1e-4f);
    }

    [Fact]
    public void Everyone_has_a_say()
    {
        CombinedCondition all = new(defaultValue: true), any = new(type: LogicOperatorType.OR);
        List<bool> told = [];
        all.OnValueChanged += () => told.Add(all);
        foreach (bool vote in (bool[])[false, false, true]) all["cook"] = vote;
        any["cook"] = false;
        any["guest"] = true;
        Assert.Equal([false, true], told);
        Assert.True(any);
        any.SetAll(false);
        Assert.False(any);

        CombinedFlagChange<LogicOperatorType> changes = new();
        List<LogicOperatorType> heard = [];
        changes.OnChanged += heard.Add;
        changes.End();
        changes.Begin();
        changes.Begin();
        changes.Change(LogicOperatorType.AND);
        changes.End();
        changes.Change(LogicOperatorType.OR);
        changes.End();
        changes.Change(LogicOperatorType.XOR);
        Assert.Equal([LogicOperatorType.AND | LogicOperatorType.OR, LogicOperatorType.XOR], heard);
    }
}
