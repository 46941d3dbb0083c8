using Brackwen.PackageFeature;
using BrackwenTreeSystem;
using Engine;

namespace Game.Tests.Factory;

/// <summary>A package that needs no game around it.</summary>
internal sealed class Board(TreeKind? treeKind = null, float volumeCost = 1) : IPackage2
{
    public PackageMappingResources? PackageMappingResources => null;
    public IPackage2TypeConfig? PackageVolumeConfig => null;
    public IPackage2Visual? PackageVisual => null;
    public string PackageMappingAccessKey => "";
    public TreeKind? TreeKind => treeKind;
    public float VolumeCost => volumeCost;
    public Vector3 Size => Vector3.One;
    public double BaseValue { get; set; } = 1;
    public double Multiplier { get; set; } = 1;
    public double Value => BaseValue * Multiplier;
    public bool IsDestroyed { get; private set; }

    public void DestroyPackage() => IsDestroyed = true;

    public void ConvertPackageMapping(PackageMapping mapping) { }
}
