using Engine;
using OstrelExtra;
using OstrelExtra.Points;

namespace Game.Tests.Library;

public class GroupingTests
{
    [Fact]
    public void A_group_follows_the_numbers_below_it()
    {
        using GameRun run = new();
        OpenScene.Load("""
            <Scene>
              <Object id="sum"><NumberGrouper onValueChanged_Int="two.name = $value"/>
                <NumberGrouper aggregation="Product" seedValue="1" childrenTagRegex="^a"/>
                <Object><NumberGroupee tag="abc" value="2"/></Object>
                <Object><NumberGroupee tag="a" value="-8.7"/></Object>
                <Object active="false"><NumberGroupee tag="ba" value="4"/></Object>
              </Object>
              <Object id="two"/>
            </Scene>
            """);
        SceneObject group = Scenes.FindComponent<NumberGrouper>()!.Object;
        NumberGrouper sum = group.GetAll<NumberGrouper>()[0], product = group.GetAll<NumberGrouper>()[1];
        List<NumberGroupee> numbers = group.GetAllInChildren<NumberGroupee>(includeInactive: true);
        Assert.Equal((-6.7, -17.4), (Math.Round(sum.GroupValue, 3), Math.Round(product.GroupValue, 3)));

        List<double> heard = [];
        sum.OnChanged += grouper => heard.Add((double)grouper.GenericGroupValue!);
        numbers[2].Object.Active = true;
        Assert.Equal("-2", Scenes.Active.Roots[1].Name);
        numbers[0].SetValue(3);
        numbers[1].Enabled = false;
        sum.Enabled = false;
        numbers[0].SetValue(100);
        Assert.Equal([-2.7, -1.7, 7], heard.Select(value => Math.Round(value, 3)));
        Assert.Equal(2, product.Children.Count);

        numbers[2].RemoveFromSpecificGroup(sum);
        sum.AddChild(null);
        Assert.Equal(100, sum.GroupValue);
        Assert.StartsWith("Mismatch Groupee-Grouper type", Log.Lines[^1].Text);
        sum.aggregateDisabledChild = true;
        numbers[0].Object.DestroyNow();
        Assert.Equal(numbers[1].Value, sum.GroupValue);
    }

    [Theory]
    [InlineData(3, 1, 2, 1 / 3f)]
    [InlineData(2, 1, 1, 0)]
    [InlineData(6, -1, -1, 0)]
    [InlineData(-1, -1, -1, 0)]
    public void Places_are_found_by_their_distance(float distance, int first, int second, float ratio)
    {
        LinkedPoint[] points =
            [new(), new() { Index = 1, TotalDist = 2, DeltaDist = 2 }, new() { Index = 2, TotalDist = 5, DeltaDist = 3 }];
        (points[0].Next, points[1].Next) = (points[1], points[2]);
        Interpolation? place = Interpolator.Interpolate<LinkedPoint, Interpolation>(points, distance);
        Assert.Equal((first, second, ratio), (place?.A.Index ?? -1, place?.B.Index ?? -1, place?.Ratio ?? 0));
        if (place != null) Assert.Equal(distance, place.TotalDist, 3);
    }
}
