using OstrelExtra.Pathing;

namespace Game.Tests.Library;

public class QueueTests
{
    private const string TwoOnOneRoad = """
        <OWNodeGroup/>
        <Object id="a"><OWNode intraConnections="b"/></Object>
        <Object id="b" position="0 0 20"><OWNode intraConnections="c; a"/></Object>
        <Object id="c" position="0 0 40"><OWNode/></Object>
        <Object id="leader"><NodeMover moveSpeed="10"/></Object>
        <Object id="follower"><NodeMover moveSpeed="10"/></Object>
        """;

    [Fact]
    public void Whoever_is_behind_waits_until_the_way_is_clear()
    {
        using Road road = WithQueue(out NodeMover leader, out NodeMover follower);
        Assert.Equal((true, true, true), (follower.ChainPaused, follower.IsMovingButStuck, follower.IsMoving));
        leader.ResumeMove();
        road.Wait(3.2);
        Assert.Equal(40, leader.Transform.Position.Z, 3);
        Assert.Equal(39, follower.Transform.Position.Z, 0.2f);
    }

    [Fact]
    public void Who_is_switched_off_is_in_nobodys_way()
    {
        using Road road = WithQueue(out NodeMover leader, out NodeMover follower);
        leader.Object.Active = false;
        road.Wait(0.5);
        Assert.InRange(follower.Transform.Position.Z, 13, 15);
        leader.Object.Active = true;
        leader.Object.DestroyNow();
        Assert.Null(NodeMoverUtils.GetRiders((road.Get<OWNode>("b"), road.Get<OWNode>("c"))));
    }

    /// <summary>Each will leave the place to which the other one goes. A second round inside leaves no room to wait on the way.</summary>
    [Fact]
    public void Two_who_wait_for_each_other_soon_set_out()
    {
        using Road road = new("""
            <OWNodeGroup/>
            <Object id="a"><OWNode intraConnections="b"/></Object>
            <Object id="b" position="0 0 20"><OWNode intraConnections="c"/></Object>
            <Object id="c" position="20 0 20" rotation="0 180 0"><OWNode intraConnections="d"/></Object>
            <Object id="d" position="20 0 0"><OWNode intraConnections="a"/></Object>
            <Object id="e" position="1 0 1"><OWNode intraConnections="f"/></Object>
            <Object id="f" position="1 0 19"><OWNode intraConnections="g"/></Object>
            <Object id="g" position="19 0 19"><OWNode intraConnections="h"/></Object>
            <Object id="h" position="19 0 1"><OWNode intraConnections="e"/></Object>
            <Object id="one"><NodeMover moveSpeed="10" length="2 2" width="2"/></Object>
            <Object id="other" position="20 0 20" rotation="0 180 0"><NodeMover moveSpeed="10" length="2 2" width="2"/></Object>
            """);
        NodeMover one = road.Get<NodeMover>("one"), other = road.Get<NodeMover>("other");
        OWNode a = road.Get<OWNode>("a"), c = road.Get<OWNode>("c");
        one.MoveNodes(a, c);
        other.MoveNodes(c, a);
        road.Wait(0.3);
        Assert.Equal((true, true), (one.ChainPaused, other.ChainPaused));
        road.Wait(7);
        Assert.Equal((a.Transform.Position, c.Transform.Position), (other.Transform.Position, one.Transform.Position));
    }

    [Fact]
    public void A_stopped_one_never_goes_on_by_itself()
    {
        using Road road = WithQueue(out NodeMover leader, out NodeMover follower);
        follower.Stop();
        leader.Object.Active = false;
        road.Wait(0.2);
        follower.Object.Active = false;
        follower.Object.Active = true;
        road.Wait(0.5);
        Assert.InRange(follower.Transform.Position.Z, 8.8f, 9.2f);
        Assert.False(follower.IsMoving);
    }

    [Fact]
    public void A_new_order_does_not_lead_through_the_one_ahead()
    {
        using Road road = WithQueue(out NodeMover leader, out NodeMover follower);
        follower.MoveNodes(road.Get<OWNode>("a"), road.Get<OWNode>("b"));
        follower.Object.Active = false;
        follower.Object.Active = true;
        road.Wait(1);
        Assert.InRange(follower.Transform.Position.Z, 8.8f, 9.2f);
        leader.ResumeMove();
        road.Wait(1.5);
        Assert.Equal(20, follower.Transform.Position.Z, 3);
    }

    [Fact]
    public void Long_vehicles_keep_their_distance_around_a_corner()
    {
        using Road road = new(TwoOnOneRoad.Replace("c; a", "c"));
        NodeMover leader = road.Get<NodeMover>("leader"), follower = road.Get<NodeMover>("follower");
        leader.length = follower.length = new(4, 3);
        leader.MoveNodes(road.Get<OWNode>("a"), road.Get<OWNode>("c"));
        road.Wait(2.4);
        leader.PauseMove();
        follower.MoveNodes(road.Get<OWNode>("a"), road.Get<OWNode>("c"));
        road.Wait(4);
        Assert.InRange(leader.Transform.Position.Z - follower.Transform.Position.Z, 6.8f, 8.5f);
    }

    /// <summary>The leader is paused at 10, and the follower has come up to it.</summary>
    private static Road WithQueue(out NodeMover leader, out NodeMover follower)
    {
        Road road = new(TwoOnOneRoad);
        (leader, follower) = (road.Get<NodeMover>("leader"), road.Get<NodeMover>("follower"));
        leader.MoveNodes(road.Get<OWNode>("a"), road.Get<OWNode>("c"));
        road.Wait(1);
        leader.PauseMove();
        follower.MoveNodes(road.Get<OWNode>("a"), road.Get<OWNode>("c"));
        road.Wait(2);
        Assert.Equal(10, leader.Transform.Position.Z, 0.2f);
        Assert.Equal(9, follower.Transform.Position.Z, 0.2f);
        return road;
    }
}
