using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;
using Varrow;

namespace Game.Tests.Content;

public class LifecycleTests
{
    [Fact]
    public void Each_step_is_over_for_everyone_before_the_next_begins()
    {
        using ContentRun run = new("""
            <Probe id="a" needs="b"><children><Probe id="a1"/></children></Probe>
            <Probe id="b" needs="c"/>
            <Probe id="c"/>
            <Probe id="copied" isTemplate="true"/>
            """);
        Assert.Equal(
            "a1.InitBind c.InitBind b.InitBind a.InitBind a1.WakeUp(a) c.WakeUp() b.WakeUp() a.WakeUp() "
            + "a1.Load c.Load b.Load a.Load a1.Begin c.Begin b.Begin a.Begin", Probe.TakeSteps());
        Assert.Equal((AssetContent.DebugLifecycleStates)31, run.Get<Probe>("a").DebugLifecycleState);
    }
}

/// <summary>Tells what happens to it.</summary>
internal sealed class Probe : ComposedSO, IAssetContentWithLifecycleDependency
{
    public List<AssetContent> needs = [];

    private static readonly List<string> Steps = [];

    static Probe() => RunReset.Register(Steps.Clear);

    /// <summary>All since the last question.</summary>
    public static string TakeSteps()
    {
        string steps = string.Join(' ', Steps);
        Steps.Clear();
        return steps;
    }

    IEnumerable<IAssetContent> IAssetContentWithLifecycleDependency.GetDependencies() => needs;

    protected override void DoInitBind()
    {
        base.DoInitBind();
        Tell("InitBind");
    }

    protected override void OnParentSet() => Tell($"WakeUp({(Parent as Probe)?.Name})");

    protected override void DoLoad(PersistentData data) => Tell("Load");

    protected override void DoBegin() => Tell("Begin");

    private void Tell(string step) => Steps.Add($"{Name}.{step}");
}
