using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;
using Varrow;

namespace Game.Tests.Content;

/// <summary>Tells what happens to it.</summary>
internal sealed class Probe : ComposedSO, IAssetContentWithLifecycleDependency
{
    public List<AssetContent> needs = [];

    /// <summary>At which step it fails.</summary>
    public string failsAt = "";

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
    protected override void DoSave(PersistentData data) => Tell("Save");
    protected override void DoStop() => Tell("Stop");
    protected override void DoShutdown() => Tell("Shutdown");

    private void Tell(string step)
    {
        if (step == failsAt) throw new InvalidOperationException("at " + step);
        Steps.Add($"{Name}.{step}");
    }
}

[BeginsAfter(typeof(Probe))]
internal sealed class LateProbe : ComposedSO, IAssetContentWithLifecycleDependency
{
    public List<AssetContent> needs = [];

    IEnumerable<IAssetContent> IAssetContentWithLifecycleDependency.GetDependencies() => needs;
}
