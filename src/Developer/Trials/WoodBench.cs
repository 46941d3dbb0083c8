/*
 * Shows a row of pieces whose progress runs in a loop. Begin prepares the supplies and asks for a
 * template for each product in work; each template that arrives becomes a spawned view with a
 * package of its own in _pieces. OnUpdate moves all of them along one clock, spread evenly over
 * the cycle.
 */
using Brackwen.PackageFeature;
using BrackwenTreeSystem;
using Engine;
using KZRA.Core.MVC;
using KZRA.Core.Poolings;
using KZRA.Supports.AssetSupply;
using Varrow.Idle;

namespace Brackwen.MachineFeatureV2;

/// <summary>Works on everything that machines can work on, side by side, again and again.</summary>
public sealed class WoodBench : SceneComponent
{
    [Needed] public World world = null!;
    [Needed] public AssetSupplySystem supplies = null!;

    public float distance = 4, seconds = 4;

    /// <summary>For machines that work in another way.</summary>
    public List<MachinePackageCustomizerBase> customizers = [];

    /// <summary>
    /// Grows as templates arrive. While it is empty the loop in OnUpdate does nothing, so its
    /// division by the count is never reached.
    /// </summary>
    private readonly List<(ProgressPackage2 Package, View View)> _pieces = [];
    private float _time;

    public void Begin() => ShowAll().Forget();

    private async Task ShowAll()
    {
        await supplies.Prepare();
        foreach (PackageMapping product in world.PackageMappingResources.Mappings
            .Where(static p => p.AccessKey.EndsWith("_in_work", StringComparison.Ordinal)))
            product.FindTemplateSupply(TreeType.None).SupplyAsync(true, template => Show(product, (View)template!));
    }

    protected override void OnUpdate()
    {
        _time += FrameTime.Step;
        for (int i = 0; i < _pieces.Count; i++)
        {
            (ProgressPackage2 package, View view) = _pieces[i];
            // With 4 seconds, two pieces and a time of 3, the first is at 0.75 and the second at
            // 1.25 % 1 = 0.25.
            float progress = (_time / seconds + (float)i / _pieces.Count) % 1;
            // Progress that falls has passed the end, so the view is set up afresh for the next
            // round.
            bool isNew = progress < package.Progress;
            package.SetProgress(progress);
            if (isNew) Show(package, view);
        }
    }

    private void Show(PackageMapping product, View template)
    {
        View view = ObjectPooling.Spawn(template, Transform)!;
        // The count is read before this piece is added, so the first stands at 0 and the second at
        // one distance.
        view.Transform.SetPlace(Transform.PointToWorld(new(_pieces.Count * distance, 1, 0)), Quaternion.Identity);
        var package = PackageFactory.Create<ProgressPackage2>(world.Context, new(product.AccessKey, null));
        Show(package, view);
        _pieces.Add((package, view));
    }

    private void Show(ProgressPackage2 package, View view)
    {
        view.SetupGeneric(package);
        foreach (MachinePackageCustomizerBase customizer in customizers) customizer.ApplyCustomize(view);
    }
}
