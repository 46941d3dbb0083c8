using System.Collections;
using Brackwen.MachineFeatureV2;
using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
using Engine;
using Varrow.Idle;

namespace Brackwen.MachineFeature_Old;

/// <summary>Ties packages together: as many as come without a pause, and as there is room for.</summary>
public sealed class BundleMachineGen_01 : MachineGeneration
{
    /// <summary>How long it waits for more, in seconds.</summary>
    public float timeToStartBundling = 0.5f;

    /// <summary>The place where packages wait, one on the other.</summary>
    [Needed] public Transform pile = null!;

    private static bool IsHurried => World.Shown?.PowerUpManager?.VideoFlashSales?.Activated == true;

    protected override void Initialize() { }

    protected override IEnumerator Work(HandledPackage package)
    {
        IMachineProductionModule production = Data!.ProductionModule;
        IStorage2 storage = production.MachineStorage;
        package.Hide();
        List<HandledPackage> shown = [];
        float left = GetDuration() + timeToStartBundling;
        while (left > 0 || !production.HasRoomForProduct())
        {
            bool hasMore = storage.FilledVolume < storage.MaxVolume && production.TakeIn() != null;
            if (hasMore && left > GetDuration()) left = GetDuration() + timeToStartBundling;
            while (shown.Count < storage.FilledCount) shown.Add(Show(storage.Packages[shown.Count], shown.Count));
            left -= FrameTime.Step * (IsHurried ? 3 : 1);
            yield return null;
        }
        IPackage2[] packages = [.. storage.Packages];
        // They belong to the bundle from now on.
        storage.RemovePackages(packages);
        BundlePackage2 bundle = PackageFactory.Create<BundlePackage2>(((MachineDataCSO)Data).Context,
            new(production.ProductionPackageMapping!.AccessKey, null));
        bundle.SetPackages(packages);
        foreach (HandledPackage one in shown)
        {
            production.IncreasePopCount();
            one.Object.Destroy();
        }
        package.Object.Destroy();
        production.OutputStorage!.AddPackage(bundle);
        production.HandlePackageOutput(bundle);
        production.HandleProcessComplete();
    }

    private HandledPackage Show(IPackage2 package, int index)
    {
        HandledPackage shown = HandledPackage.Show(package, pile, isHolder: false);
        shown.Transform.LocalPosition = Vector3.Up * (package.Size.Y * (index + 0.5f));
        return shown;
    }
}
