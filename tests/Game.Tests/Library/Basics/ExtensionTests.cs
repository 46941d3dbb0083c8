using Engine;
using Varrow;

namespace Game.Tests.Library;

public class ExtensionTests
{
    private class Branch
    {
        public string name = "";
        public SceneObject? thing;
        public Branch? inner;
    }

    [Theory]
    [InlineData("1|2", 0, 0, 0)]
    [InlineData("1|x|3|4", 1, 0, 3)]
    [InlineData("0.1|-2.5E+10|3", 0.1f, -2.5e10f, 3)]
    public void Vectors_are_read_from_text(string text, float x, float y, float z)
    {
        Vector3 vector = new(x, y, z);
        Assert.Equal(vector, text.ToVector3());
        Assert.Equal(vector, vector.ToSerializeString().ToVector3());
    }

    [Fact]
    public void Lists_are_compared_merged_and_cut()
    {
        Assert.Equal((0, 0, 2), (new[] { 1, 2 }.TryGet(2), new[] { 1, 2 }.TryGet(-1), new[] { 1, 2 }.TryGetSafe(1)));
        Assert.False(new[] { 1, 2 }.OrderEquals([2, 1]));
        Assert.False(((int[]?)null).OrderEquals([]));
        Dictionary<string, int> merged = new() { ["k"] = 1, ["m"] = 3 }, more = new() { ["k"] = 2 };
        Assert.Equal("k2 m3 n4", merged.Add(more).Append("n", 4).Join(static entry => entry.Key + entry.Value, " "));
        Assert.Equal(("abc", "xyz", "ab"), ("abcxyz".MaxLength(3), "abcxyz".MaxLengthInversed(3), "ab".MaxLength(3)));
        Assert.Equal([DayOfWeek.Sunday, DayOfWeek.Tuesday], Extensions.GetEnumValues<DayOfWeek>(0b101, false));
        Assert.Equal([DayOfWeek.Monday, DayOfWeek.Wednesday, DayOfWeek.Friday], Extensions.GetEnumValues<DayOfWeek>(1, true));
    }

    [Fact]
    public void A_clone_shares_the_scene_only()
    {
        using GameRun run = new();
        Branch branch = new() { name = "a", thing = new("thing"), inner = new() { name = "b" } };
        Branch clone = branch.DeepClone();
        Assert.NotSame(branch.inner, clone.inner);
        Assert.Equal(("a", "b", branch.thing), (clone.name, clone.inner!.name, clone.thing));
    }

    [Fact]
    public void An_outline_goes_around_its_points_once()
    {
        Vector3[] corners = [new(0, 5, 0), new(0, 0, 2), new(2, 0, 2), new(2, 0, 0)];
        Vector3[] points = [new(1, 0, 1), corners[0], corners[0], .. corners, corners[0], corners[2]];
        List<Vector3> hull = ConvexHull.Compute(points)!;
        Assert.Equal(0, hull[0].X);
        Assert.Equal(corners.ToHashSet(), hull.ToHashSet());
        Assert.Equal(4, hull.Count);
        Assert.Null(ConvexHull.Compute([corners[0], corners[1], corners[1]]));
    }

    [Fact]
    public void Rectangles_are_split_and_found_in_the_world()
    {
        using GameRun run = new();
        Rect rect = new(10, 20, 30, 40);
        Assert.Equal((new(10, 20, 12, 40), new(22, 20, 18, 40)), rect.HSplit(0.4f));
        Assert.Equal([new(10, 20, 30, 20), new(10, 40, 30, 20)], rect.VSplit(2));
        Assert.Equal(new(6, 19, 36, 44), rect.Extended(1, 2, 3, 4));
        UiRect place = SceneObject.NewRect("place").UiRect!;
        place.SetSize(new Vector2(10, 20));
        place.Position = new(100, 0, 0);
        place.LocalScale = new(2, 2, 2);
        Assert.Equal((new(100, 20, 0), new(100, 0, 0)), (place.MiddleTop(), place.Center()));
        Assert.Equal(new(90, -20, 20, 40), place.GetWorldRect());
    }
}
