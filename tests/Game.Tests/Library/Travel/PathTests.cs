using Engine;
using OstrelExtra.Pathing;

namespace Game.Tests.Library;

public class PathTests
{
    private const string Square = """
        <Object id="square" position="10 0 0" rotation="0 90 0"><SimplePath><path isClosed="true">0 0 0; 1 0 0; 1 0 1; 0 0 1</path></SimplePath></Object>
        <Object id="line"><SimplePath><path>0 0 0; 0 0 3; 4 0 3; 4 0 3</path></SimplePath></Object>
        <Object id="nothing"><SimplePath/></Object>
        """;

    [Theory]
    [InlineData("square", 5, 1, 0)]
    [InlineData("square", -0.5f, 0, 0.5f)]
    [InlineData("square", 0.2f, 0.125f, 0)]
    [InlineData("line", -1, 0, 0)]
    [InlineData("line", 5, 2, 3)]
    [InlineData("line", 8, 4, 3)]
    public void A_distance_leads_to_a_place(string id, float distance, float x, float z)
    {
        using Road road = new(Square);
        SimplePath path = road.Get<SimplePath>(id);
        Assert.Equal(new(x, 0, z), path.GetInterpolation(distance)!.position);
        Assert.Same(path.GetInterpolation(distance), path.GetInterpolation(distance));
    }

    [Fact]
    public void Paths_answer_in_the_world()
    {
        using Road road = new(Square);
        SimplePath square = road.Get<SimplePath>("square"), line = road.Get<SimplePath>("line"), nothing = road.Get<SimplePath>("nothing");
        Assert.Equal((4, 3, 7), (square.ProcessedPath.length, square.ProcessedPath.openLength, line.ProcessedPath.length));
        Assert.True(square.GetPathPosition(1.5f, worldSpace: true, out Vector3 place, out Vector3 forward, out _));
        Road.AssertNear((new(10.5f, 0, -1), place), (Vector3.Right, forward));
        Assert.True(line.GetPathEnd(worldSpace: true, out place, out _, out _));
        Assert.Equal(new(4, 0, 3), place);
        Assert.Equal((5, 9), (line.GetNearestPathPoint(new(2, 0, 7), isWorldSpace: true), line.DistanceToPath(new(1, 0, 6), out _)));
        Assert.True(line.GetNearestPathPoint(square, out float here, out float there));
        Assert.Equal((7, 0), (here, there));
        Assert.True(line.ProcessedPath.IntersectSegment(new(2, 0, 9), new(2, 0, -9), out float crossing));
        Assert.Equal(5, crossing, 4);

        Assert.False(nothing.GetPathStart(worldSpace: true, out place, out forward, out _));
        Assert.Equal((Vector3.Zero, Vector3.Forward, -1), (place, forward, nothing.GetNearestPathPoint(Vector3.One, isWorldSpace: true)));
    }

    [Fact]
    public void A_track_grows_at_its_end_and_is_cut_at_its_start()
    {
        AppendingPath track = new();
        foreach (float z in new[] { 0f, 1, 2, 2 }) track.Append(new(0, 0, z));
        Assert.Equal((2, 2), (track.Points.Count, track.Length));
        track.Append(new(1, 0, 2));
        track.Append(new(1, 0, 3));
        track.TrimStart(1.5f);
        Assert.Equal([0, 0.5f, 1.5f, 2.5f], track.Points.Select(static point => point.totalDist));
        Assert.Equal((new(0, 0, 1.5f), new(1, 0, 2.5f)), (track.Points[0].pos, track.InterpolateFromEnd(0.5f)!.position));
        track.TrimStart(9);
        Assert.Null(track.Interpolate(0));
    }

    [Fact]
    public void Lists_of_points_make_one_route()
    {
        PathGroup group = new() { paths = [new() { points = [Vector3.Zero, new(1, 0, 0)] }, new() { points = [new(2, 0, 0), new(4, 0, 0), new(7, 0, 0)] }] };
        Assert.Equal(new(new(7, 0, 0), 1, 2), group.LastDetail);
        Assert.Equal((null, 2, new(3, 0, 0)), (group.GetDetail(5), group.GetPointsUntilPath(1), group.GetPosition(2.5f)));
        ProcessedPathGroup route = new(group);
        Assert.Equal((7, 3), (route.length, route.points[3].pathDist));
        Assert.Equal(3.5f, route.InterpolateNormalized(0.5f, clamped: true)!.position.X);
        Assert.Null(route.Interpolate(8, clamped: false));
        Assert.Equal(5, new ProcessedPathGroup([new Vector2(1, 2), new(4, 6)]).length);
    }
}
