using Engine;

namespace Brackwen.PackageFeature;

/// <summary>One picture for all that is in a bundle, stretched to its size.</summary>
public sealed class BundlePackage2RootView : APackage2RootView
{
    [Needed] public Transform scaleRoot = null!;

    public BundlePackage2? BundleData => Data as BundlePackage2;

    public Package2TypeConfigSO_BundlePackage? TypeConfig => BundleData?.TypeConfig;

    protected override void Follow(IPackage2 data)
    {
        if (data is not BundlePackage2 bundle) return;
        Listen(bundle.OnPackagesChanged, Stretch);
        Stretch(bundle);
    }

    private void Stretch(BundlePackage2 bundle) => scaleRoot.LocalScale = bundle.CalculateBundleLocalScale();
}
