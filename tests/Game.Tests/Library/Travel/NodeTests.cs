using OstrelExtra.Pathing;

namespace Game.Tests.Library;

public class NodeTests
{
    private const string TwoGroups = """
        <Object id="west"><OWNodeGroup/>
          <Object id="a"><OWNode intraConnections="b"/></Object>
          <Object id="b" position="10 0 0"><OWNode intraConnections="a"/></Object>
        </Object>
        <Object id="north"><OWNodeGroup/>
          <Object id="c" position="5 0 2"><OWNode intraConnections="d"/></Object>
          <Object id="d" position="5 0 -8"><OWNode/></Object>
        </Object>
        """;

    [Fact]
    public void A_connector_joins_groups_where_they_are_closest()
    {
        using Road road = new(TwoGroups + """<Object id="gate"><OWNodeGroupConnector fromGroup="west" toGroup="north" twoWay="true"/></Object>""");
        OWNode a = road.Get<OWNode>("a"), b = road.Get<OWNode>("b"), d = road.Get<OWNode>("d");
        OWNodeGroup west = road.Get<OWNodeGroup>("west"), north = road.Get<OWNodeGroup>("north");
        OWNodeGroupConnector gate = road.Get<OWNodeGroupConnector>("gate");
        road.Wait(0.1);
        Assert.Equal((3, 3, true), (west.Nodes.Length, north.Nodes.Length, gate.IsConnected));
        OWNodeGroupConnection joined = gate.Connection;
        Assert.Equal((new(5, 0, 0), new(5, 0, 0)), (joined.from.node!.Transform.Position, joined.to.node!.Transform.Position));
        Assert.Equal(["a", "OWNode", "OWNode", "d"], Path(a, d));
        Assert.Equal(["b", "OWNode", "a"], Path(b, a));

        north.Enabled = false;
        Assert.Equal((false, 0), (gate.IsConnected, Path(a, d).Length));
        north.Enabled = true;
        Assert.Equal((joined, 3, 3), (gate.Connection, west.Nodes.Length, north.Nodes.Length));
        Assert.Equal(4, Path(a, d).Length);
        gate.Object.DestroyNow();
        Assert.Empty(Path(a, d));
        west.Object.DestroyNow();
    }

    [Fact]
    public void A_connector_keeps_to_the_nodes_it_is_given()
    {
        using Road road = new(TwoGroups + """<Object id="gate"><OWNodeGroupConnector fromNode="a" toNode="c"/></Object>""");
        Assert.Equal(["a", "c", "d"], Path(road.Get<OWNode>("a"), road.Get<OWNode>("d")));
        Assert.Empty(Path(road.Get<OWNode>("c"), road.Get<OWNode>("a")));
        Assert.Equal(2, road.Get<OWNodeGroup>("west").Nodes.Length);
    }

    [Fact]
    public void Long_connections_become_steps()
    {
        using Road road = new(TwoGroups);
        OWNode a = road.Get<OWNode>("a"), b = road.Get<OWNode>("b");
        road.Get<OWNodeGroup>("west").Subdivide(4);
        Assert.Equal((4, 4, 6), (Path(a, b).Length, Path(b, a).Length, road.Get<OWNodeGroup>("west").Nodes.Length));
        Assert.Equal(10 / 3f, a.Connections[0].Transform.Position.X, 3);
        OWNodeUtils.Subdivide(road.Get<OWNode>("c"), road.Get<OWNode>("d"), 10);
        Assert.Equal(2, Path(road.Get<OWNode>("c"), road.Get<OWNode>("d")).Length);
    }

    [Fact]
    public void The_cheapest_way_is_found_even_if_another_was_found_first()
    {
        // Two steps of 5 cost less than one of 8 when steps are squared; true lengths say the opposite.
        using Road road = new("""
            <OWNodeGroup/>
            <Object id="a"><OWNode intraConnections="c; b"/></Object>
            <Object id="b" position="4 0 3"><OWNode intraConnections="c"/></Object>
            <Object id="c" position="8 0 0"><OWNode/></Object>
            """);
        OWNode a = road.Get<OWNode>("a"), c = road.Get<OWNode>("c");
        List<OWNode> path = [a, a, a];
        Assert.Equal(["a", "b", "c"], Path(a, c));
        Assert.True(NodeMoverUtils.FindPath(a, c, path));
        Assert.Equal([a, c], path);
        Assert.False(NodeMoverUtils.FindPath(c, a, path));
        Assert.Empty(path);
        Assert.True(NodeMoverUtils.FindPath(a, a, path));
        Assert.Equal([a], path);

        OstrelExtra.PriorityQueue<string> queue = new();
        foreach ((string item, float priority) in new[] { ("x", 2f), ("y", 1), ("z", 2), ("w", 1) }) queue.Enqueue(item, priority);
        Assert.Equal(["y", "w", "x", "z", null], Enumerable.Range(0, 5).Select(_ => queue.Dequeue()));
    }

    private static string[] Path(OWNode from, OWNode to)
    {
        List<OWNode> path = [];
        OWNodeUtils.FindPath(from, to, path);
        return [.. path.Select(static node => node.Name)];
    }
}
