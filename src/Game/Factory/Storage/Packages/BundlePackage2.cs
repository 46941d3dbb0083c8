using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using Varrow;

namespace Brackwen.PackageFeature;

/// <summary>Packages tied together, that move and are sold as one.</summary>
public sealed class BundlePackage2(IContentFunctioningContext context, PackageCreationParams creation) : APackage2(context, creation)
{
    public const int MaximumPackagePerRow = 2;

    private const string PackagesKey = "packages";

    private readonly List<IPackage2> _packages = [];
    private float _volumeCost;

    public CallbackList<BundlePackage2> OnPackagesChanged { get; set; } = new();

    public IReadOnlyList<IPackage2> Packages => _packages;

    public Package2TypeConfigSO_BundlePackage? TypeConfig => PackageVolumeConfig as Package2TypeConfigSO_BundlePackage;

    /// <summary>The room that its packages take together.</summary>
    public Vector3 SizeForSpacing { get; private set; }

    /// <summary>Takes the place of what was in it, which is destroyed.</summary>
    public void SetPackages(IEnumerable<IPackage2> packages)
    {
        EmptyBundle();
        _packages.AddRange(packages);
        Measure();
        OnPackagesChanged.Invoke(this);
    }

    public void EmptyBundle()
    {
        for (int i = _packages.Count - 1; i >= 0; i--) _packages[i].DestroyPackage();
        _packages.Clear();
        Measure();
        OnPackagesChanged.Invoke(this);
    }

    /// <summary>How much a picture of a single package is stretched to show them all.</summary>
    public Vector3 CalculateBundleLocalScale() =>
        TypeConfig is { } config ? new(MaximumPackagePerRow, _volumeCost / MaximumPackagePerRow / config.UnitSize.Y, 1) : Vector3.One;

    protected override void DoDestroyPackage()
    {
        EmptyBundle();
        base.DoDestroyPackage();
    }

    protected override double GetValue()
    {
        double value = 0;
        foreach (IPackage2 package in _packages) value += package.Value;
        return value;
    }

    protected override float GetVolumeCost() => _volumeCost;

    protected override Vector3 GetSize() => SizeForSpacing;

    protected override void DoSave(PersistentData data)
    {
        base.DoSave(data);
        PackageFactory.SavePackages(data, PackagesKey, _packages);
    }

    protected override void DoLoad(PersistentData data)
    {
        base.DoLoad(data);
        _packages.Clear();
        PackageFactory.LoadPackages(Context, data, PackagesKey, _packages);
        Measure();
    }

    private void Measure()
    {
        _volumeCost = 0;
        foreach (IPackage2 package in _packages) _volumeCost += package.VolumeCost;
        SizeForSpacing = TypeConfig is { UnitSize: var unit } ? Vector3.Scale(unit, CalculateBundleLocalScale()) : Vector3.One;
    }
}
