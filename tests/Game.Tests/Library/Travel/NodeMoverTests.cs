using Engine;
using OstrelExtra.Pathing;

namespace Game.Tests.Library;

public class NodeMoverTests
{
    // A square with a shortcut, one way round.
    private const string Square = """
        <Object id="group"><OWNodeGroup/>
          <Object id="a"><OWNode intraConnections="b; c"/></Object>
          <Object id="b" position="3 0 0"><OWNode intraConnections="c"/></Object>
          <Object id="c" position="3 0 4"><OWNode intraConnections="d"/></Object>
          <Object id="d" position="0 0 4"><OWNode/></Object>
          <Object id="e" position="0 0 8"><OWNode/></Object>
        </Object>
        <Object id="mover"><NodeMover moveSpeed="5"/></Object>
        """;

    [Fact]
    public void Slow_computers_do_not_make_it_slower()
    {
        int[] rounds = new int[2];
        for (int i = 0; i < 2; i++)
        {
            using Road road = new("""
                <OWNodeGroup/>
                <Object id="a"><OWNode intraConnections="b"/></Object>
                <Object id="b" position="0.7 0 0"><OWNode intraConnections="c"/></Object>
                <Object id="c" position="0 0 0.9"><OWNode intraConnections="a"/></Object>
                <Object id="mover"><NodeMover moveSpeed="5"/></Object>
                """);
            NodeMover mover = road.Get<NodeMover>("mover");
            NodeMover.MoveParams order = new();
            order.onSegmentCompleted = _ => false;
            order.onComplete = () => mover.MoveNodes(mover.LastAt!, road.Get<OWNode>(mover.LastAt!.Name == "a" ? "c" : "a"), order);
            mover.MoveNodes(road.Get<OWNode>("a"), road.Get<OWNode>("c"), order);
            road.Wait(60, i == 0 ? 1 / 20.0 : 1 / 144.0);
            rounds[i] = mover.SegmentsCompleted;
        }
        Assert.InRange(rounds[0] / (float)rounds[1], 0.98f, 1.02f);
    }

    [Fact]
    public void It_hears_of_every_stretch_and_of_its_arrival()
    {
        using Road road = new(Square);
        NodeMover mover = road.Get<NodeMover>("mover");
        List<string> news = [];
        NodeMover.MoveParams order = Listen(news);
        mover.MoveNodes(road.Get<OWNode>("a"), road.Get<OWNode>("d"), order);
        road.Wait(2);
        Assert.Equal(["start", "a-c", "c-d", "complete"], news);
        Assert.Equal(("d", 2, false), (mover.LastAt!.Name, mover.SegmentsCompleted, mover.IsMoving));
        Assert.Equal(new(0, 0, 4), mover.Transform.Position);
        mover.Stop();
        Assert.Equal(4, news.Count);

        news.Clear();
        order.onSegmentCompleted = segment => segment.To.Name == "b";
        road.Get<OWNode>("a").Disconnect(road.Get<OWNode>("c"));
        mover.SnapToNode(road.Get<OWNode>("a"));
        mover.MoveNodes(mover.LastAt, road.Get<OWNode>("d"), order);
        road.Wait(2);
        Assert.Equal(("b", 0, false), (mover.LastAt.Name, news.Count, mover.IsMoving));

        order.onSegmentCompleted = null;
        mover.MoveNodes(mover.LastAt, mover.LastAt, order);
        Assert.Equal(["complete"], news);
    }

    [Fact]
    public void It_plans_anew_when_the_way_changes_and_waits_where_there_is_none()
    {
        using Road road = new(Square);
        NodeMover mover = road.Get<NodeMover>("mover");
        OWNode c = road.Get<OWNode>("c"), d = road.Get<OWNode>("d"), e = road.Get<OWNode>("e");
        List<string> news = [];
        mover.MoveNodes(road.Get<OWNode>("a"), e, Listen(news));
        road.Wait(1);
        Assert.Equal((true, Vector3.Zero), (mover.IsWaitingForPathRetry, mover.Transform.Position));

        d.Connect(e);
        road.Wait(0.5);
        Assert.True(mover.IsMoving);
        c.Disconnect(d);
        c.Connect(e);
        road.Wait(3);
        Assert.Equal(["start", "killed", "a-c", "c-e", "complete"], news);

        mover.SnapToNode(road.Get<OWNode>("a"));
        Assert.True(NodeMoverUtils.Occupy(mover, (c, e)));
        Assert.False(NodeMoverUtils.Occupy(mover, (c, e)));
        mover.MoveNodes(mover.LastAt!, e);
        Assert.True(mover.IsWaitingForPathRetry);
        Assert.Equal(-1, NodeMoverUtils.FindPathLength(c, e));
        mover.Object.DestroyNow();
        Assert.False(NodeMoverUtils.IsOccupied((c, e)));
        Assert.Equal(16 + 9, NodeMoverUtils.FindPathLength(c, e));
    }

    [Fact]
    public void Driving_makes_no_garbage()
    {
        using Road road = new(Square);
        road.Get<OWNode>("d").Connect(road.Get<OWNode>("a"));
        NodeMover mover = road.Get<NodeMover>("mover"), other = mover.Object.Clone(mover.Object.Parent).Get<NodeMover>()!;
        other.Transform.Position = new(3, 0, 0);
        OWNode a = road.Get<OWNode>("a"), d = road.Get<OWNode>("d"), b = road.Get<OWNode>("b");
        NodeMover.MoveParams there = new(), back = new(), round = new();
        there.onComplete = () => mover.MoveNodes(d, a, back);
        back.onComplete = () => mover.MoveNodes(a, d, there);
        round.onComplete = () => other.MoveNodes(d, b, round);
        mover.MoveNodes(a, d, there);
        other.MoveNodes(b, d, round);
        road.Wait(20);
        int before = mover.SegmentsCompleted;
        // What grows or is compiled once does not come again.
        Assert.Contains(0, Enumerable.Range(0, 3).Select(_ => Measure()));
        Assert.True(mover.SegmentsCompleted > before + 10);

        long Measure()
        {
            long bytes = GC.GetAllocatedBytesForCurrentThread();
            road.Wait(20);
            return GC.GetAllocatedBytesForCurrentThread() - bytes;
        }
    }

    private static NodeMover.MoveParams Listen(List<string> news) => new()
    {
        onStart = () => news.Add("start"),
        onComplete = () => news.Add("complete"),
        onKill = () => news.Add("killed"),
        onSegmentCompleted = segment =>
        {
            news.Add($"{segment.From.Name}-{segment.To.Name}");
            return false;
        },
    };
}
