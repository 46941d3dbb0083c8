using Engine;
using GameFrameworkV1;

namespace Brackwen.PackageFeature;

/// <summary>All products of a world.</summary>
[DeclaredOnly]
public sealed class PackageMappingResources : AssetContentSaveless;
