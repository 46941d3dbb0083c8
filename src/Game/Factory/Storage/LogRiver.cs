using BrackwenTreeSystem;
using Engine;
using GameFrameworkV1;

namespace Brackwen.StorageFeature;

/// <summary>Brings logs without end, in place of a forest: whatever is taken from the storage comes again.</summary>
public sealed class LogRiver : AssetContentSaveless
{
    [Needed] public Storage2 storage = null!;

    private TreeKind Tree => World.Compositions.TreeSystem.DefaultTree!;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(storage.OnPackagesChanged, Flow);
        Flow();
    }

    private void Flow()
    {
        int missing = storage.MaxCount - storage.FilledCount;
        if (missing > 0) storage.AddPackages([.. Enumerable.Range(0, missing).Select(_ => Tree.CreatePackageData())]);
    }
}
