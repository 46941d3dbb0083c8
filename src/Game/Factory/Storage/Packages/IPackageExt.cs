using BrackwenTreeSystem;
using KZRA.Supports.AssetSupply;

namespace Brackwen.PackageFeature;

public static class IPackageExt
{
    /// <summary>What is in a bundle; of any other package, itself.</summary>
    public static IEnumerable<IPackage2> UnpackIfPossible(this IPackage2 package) =>
        package is BundlePackage2 bundle ? bundle.Packages : [package];

    /// <summary>Which product it is; null if its world has none such.</summary>
    public static PackageMapping? GetMapping(this IPackage2 package) => package.PackageMappingResources?.FindMapping(package);

    /// <summary>Null if nothing shows it.</summary>
    public static SuppliedViewData? GetModel(this IPackage2 package) =>
        package.GetMapping()?.FindTemplateSupply(package.TreeKind?.Type ?? TreeType.None) is { } template ? new(package, template) : null;

    /// <summary>How much wood the workshop gets out of it.</summary>
    public static float GetConstructionBrackwenCount(this IPackage2? package) =>
        package?.GetMapping()?.GetConstructionBrackwenCount() ?? 0;

    public static IPackage2Visual? GetPackageVisual(this IPackage2 package) =>
        package.GetMapping()?.GetPackageVisualConfigByTreeType(package.TreeKind?.Type ?? TreeType.None);
}
