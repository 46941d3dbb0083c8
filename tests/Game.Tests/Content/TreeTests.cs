using OstrelExtra.Composition;

namespace Game.Tests.Content;

public class TreeTests
{
    [Fact]
    public void Contents_find_each_other_in_their_tree()
    {
        using ContentRun run = new("""
            <ContainerCSO id="top" containees="@probe/probe#shared">
              <children>
                <SimpleComposedSO id="left"><children><ConstantIntCSO id="leaf"/></children></SimpleComposedSO>
                <ConstantIntCSO id="right"/>
              </children>
            </ContainerCSO>
            <SimpleComposedSO id="shared"/>
            """);
        ComposedSO top = run.Get<ComposedSO>("top"), left = run.Get<ComposedSO>("left"), leaf = run.Get<ComposedSO>("leaf");
        Assert.Equal(["left", "right", "shared"], Names(top.Children));
        Assert.Equal(["left", "leaf", "right", "shared"], Names(top.Iterate()));
        Assert.Equal(["top", "left", "leaf"], Names(leaf.RuntimeHierarchy));
        Assert.Equal((left, top, null),
            (leaf.FindNearestParent<ComposedSO>(), leaf.GetFarthestParent<ComposedSO>(), leaf.FindNearestParent<IntCSO>()));
        Assert.Equal((run.Get<ComposedSO>("right"), top), (top.RequireChild<IntCSO>(), leaf.RequireNearestParent<ContainerCSO>()));
        Assert.Same(run.Get<ComposedSO>("shared").Children, leaf.Children);
        Assert.True(top.AssertParentType<IntCSO>(out _));
        Assert.Throws<InvalidOperationException>(() => leaf.AssertParentType<ContainerCSO>(out _));
        Assert.Equal(["Parent of leaf (ConstantIntCSO) must be OstrelExtra.Composition.ContainerCSO. Currently left (SimpleComposedSO)"],
            Logged.Errors);

        List<(string, int)> visited = [];
        foreach (IComposable outer in top.Iterate())
            if (outer == left) top.Propagate((node, depth) => visited.Add((((ComposedSO)node).Name, depth)));
        Assert.Equal([("left", 1), ("leaf", 2), ("right", 1), ("shared", 1)], visited);

        static IEnumerable<string> Names(IEnumerable<IComposable> contents) => contents.Select(content => ((ComposedSO)content).Name);
    }
}
