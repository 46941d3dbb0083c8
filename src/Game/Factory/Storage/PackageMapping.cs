using Engine;
using GameFrameworkV1;

namespace Brackwen.PackageFeature;

/// <summary>A product.</summary>
[DeclaredOnly]
public sealed class PackageMapping : AssetContentSaveless;

[DeclaredOnly]
public static class IPackageExt
{
    /// <summary>Which product it is; null if its world has none such.</summary>
    public static PackageMapping? GetMapping(this IPackage2 package) => null;
}
