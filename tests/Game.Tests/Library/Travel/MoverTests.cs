using Engine;
using OstrelExtra;
using OstrelExtra.Pathing;

namespace Game.Tests.Library;

public class MoverTests
{
    private const string Yard = """
        <Object id="truck"><SimplePathMover moveSpeed="2"/></Object>
        <Object id="way" position="0 0 1"><SimplePath><path>0 0 0; 0 0 4; 6 0 4</path></SimplePath></Object>
        """;

    [Theory]
    [InlineData(0, LoopKind.Restart, false, 4, 1)]
    [InlineData(0, LoopKind.Restart, true, 0, -1)]
    [InlineData(2, LoopKind.Swing, false, 1, -1)]
    [InlineData(-1, LoopKind.Restart, false, 3, 1)]
    public void A_way_can_be_made_back_and_forth(int repeats, LoopKind kind, bool flip, float z, float facing)
    {
        using Road road = new(Yard);
        SimpleMover truck = road.Get<SimpleMover>("truck");
        float told = -1;
        truck.MoveBetween(Vector3.Zero, new(0, 0, 4),
            new() { repeats = repeats, repeatType = kind, flip = flip, onUpdate = ratio => told = ratio });
        road.Wait(3.5);
        Road.AssertNear((new(0, 0, z), truck.Transform.Position), (new(0, 0, facing), truck.Transform.Forward));
        Assert.Equal(z / 4, told, 0.05f);
    }

    [Fact]
    public void Whoever_gave_an_order_hears_of_its_end_once()
    {
        using Road road = new(Yard);
        SimplePathMover truck = road.Get<SimplePathMover>("truck");
        List<string> news = [];
        SimplePathMover.PathMoveParams order = new()
        {
            onStart = () => news.Add($"start {truck.CurrentPath?.Name}"),
            onComplete = () => news.Add($"complete {truck.CurrentPath?.Name}"),
            onKill = () => news.Add("killed"),
        };
        truck.MoveTo(Vector3.Zero, order);
        truck.MoveAlong(road.Get<SimplePath>("way"), order);
        road.Wait(1);
        truck.ClearMove();
        truck.ClearMove();
        Assert.Equal(["complete ", "start way", "killed"], news);
        Assert.False(truck.IsMoving);

        // Neither does a cleared move go on when the truck is switched off and on.
        truck.Object.Active = false;
        truck.Object.Active = true;
        road.Wait(0.5);
        Assert.Equal(3, truck.Transform.Position.Z, 1);

        news.Clear();
        truck.MoveAlong(road.Get<SimplePath>("way"), order);
        road.Wait(5.1);
        truck.MoveTo(Vector3.Zero);
        road.Wait(5);
        Assert.Equal(["start way", "complete "], news);
        Assert.Equal(Vector3.Zero, truck.Transform.Position);
    }

    [Fact]
    public void It_travels_a_part_of_a_path_backwards()
    {
        using Road road = new(Yard);
        SimplePathMover truck = road.Get<SimplePathMover>("truck");
        SimplePath way = road.Get<SimplePath>("way");
        truck.MoveAlong(way, new() { pathLimitFrom = 6, pathLimitTo = 1, repeats = 9 });
        road.Wait(0.5);
        Road.AssertNear((new(1, 0, 5), truck.Transform.Position));
        road.Wait(2.1);
        Road.AssertNear((new(0, 0, 2), truck.Transform.Position));
        truck.MoveToPath(way, out float offset);
        Assert.Equal((1, false), (offset, truck.IsMoving));

        // A way without length ends the one before.
        truck.MoveAlong(way);
        truck.MoveAlong(way, new() { pathLimitFrom = 2, pathLimitTo = 2 });
        Assert.Equal((false, null), (truck.IsMoving, truck.CurrentPath));
    }

    [Fact]
    public void It_waits_for_its_speed_and_arrives_at_the_very_end()
    {
        using Road road = new("""
            <Object id="line"><SimplePath><path>0 0 0; 2.1 0 0</path></SimplePath></Object>
            <Object id="cart"><SimplePathMover moveSpeed="0"/></Object>
            """);
        SimplePathMover cart = road.Get<SimplePathMover>("cart");
        cart.MoveAlong(road.Get<SimplePath>("line"));
        road.Wait(1);
        Assert.Equal((0, true), (cart.Transform.Position.X, cart.IsMoving));
        cart.moveSpeed = 1;
        road.Wait(4);
        Assert.Equal((2.1f, false), (cart.Transform.Position.X, cart.IsMoving));
    }

    [Fact]
    public void It_turns_about_bit_by_bit_on_the_ground()
    {
        using Road road = new(Yard);
        SimpleMover truck = road.Get<SimpleMover>("truck");
        truck.turnSpeed = 90;
        truck.Transform.Forward = Vector3.Right;
        road.Wait(0.1);
        truck.SetTargetForward(new(-3, 1, 0));
        truck.SetTargetForward(new(float.NaN, 0, 0));
        road.Wait(1);
        Assert.Equal(1, MathF.Abs(truck.Transform.Forward.Z), 0.01f);
        Assert.True(truck.IsRotating);
        road.Wait(1.1);
        Road.AssertNear((Vector3.Left, truck.Transform.Forward), (Vector3.Up, truck.Transform.Up));
        Assert.False(truck.IsRotating);
    }

    [Fact]
    public void Whoever_is_put_somewhere_looks_where_it_was_told()
    {
        using Road road = new("""
            <Object id="truck"><SimplePathMover/></Object>
            <Object id="place" position="5 0 0" rotation="0 90 0"><TransformMatcher target="truck" props="Position|Rotation"/></Object>
            """);
        road.Wait(0.1);
        road.Get<TransformMatcher>("place").Match(road["place"]);
        road.Wait(1);
        Road.AssertNear((new(5, 0, 0), road["truck"].Transform.Position), (Vector3.Right, road["truck"].Transform.Forward));
    }
}
