using BrackwenTreeSystem;
using Engine;
using KZRA.Supports.AssetSupply;

namespace Brackwen.PackageFeature;

/// <summary>Shows a package in the world.</summary>
public interface IPackage2RootView
{
    Transform Transform { get; }
}

/// <summary>How a package of one product and type of tree looks.</summary>
public interface IPackage2Visual
{
    PackageType PackageType { get; }
    TreeType TreeType { get; }
    PackageMappingResources? PackageMappingResources { get; }
    ISupplySelector<IPackage2RootView> Supply_RootViewTemplate { get; }
    IReadOnlyList<ISupplySelector<Sprite>> Supply_Textures { get; }
    Color ThemeColor { get; }
    IReadOnlyList<Color> ExtraColors { get; }
}
