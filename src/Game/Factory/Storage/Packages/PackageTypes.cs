using BrackwenTreeSystem;
using Engine;

namespace Brackwen.PackageFeature;

/// <summary>What is moved, stored and sold: a log, a board, a bundle. It has one holder at a time, who saves and destroys it.</summary>
public interface IPackage2
{
    /// <summary>All products of its world.</summary>
    PackageMappingResources? PackageMappingResources { get; }

    IPackage2TypeConfig? PackageVolumeConfig { get; }

    /// <summary>How it looks; null if its product looks the same whatever the wood.</summary>
    IPackage2Visual? PackageVisual { get; }

    /// <summary>The key of the product that it is a package of.</summary>
    string PackageMappingAccessKey { get; }

    /// <summary>What its wood comes from; null if that does not matter.</summary>
    TreeKind? TreeKind { get; }

    float VolumeCost { get; }

    Vector3 Size { get; }

    double BaseValue { get; set; }

    double Multiplier { get; set; }

    /// <summary>What the package is sold for.</summary>
    double Value { get; }

    void DestroyPackage();

    /// <summary>Makes another product of it; all else stays.</summary>
    void ConvertPackageMapping(PackageMapping mapping);
}

/// <summary>Says which packages are wanted.</summary>
public interface IPackage2Filter
{
    bool IsValid(IPackage2 package);
}

/// <summary>What a product takes and counts for.</summary>
public interface IPackage2TypeConfig
{
    Vector3 DefaultSize { get; }
    float DefaultVolumeCost { get; }

    /// <summary>How much wood the workshop gets out of one.</summary>
    float ConstructionBrackwenCount { get; }

    /// <summary>Packages with a lower number lie further down in storages.</summary>
    float NiceSortingPriority { get; }
}

/// <summary>What a package is made as.</summary>
/// <param name="IsSpecifiedCreation">False: a saved record will say what it is.</param>
public readonly record struct PackageCreationParams(bool IsSpecifiedCreation, string PackageMappingAccessKey, TreeKind? TreeKind)
{
    public PackageCreationParams(string packageMappingAccessKey, TreeKind? treeKind) : this(true, packageMappingAccessKey, treeKind) { }
}

/// <summary>The kinds of products. Content holds the numbers.</summary>
public enum PackageType
{
    RawLog = 1,
    Debarking = 10,
    Debarked = 11,
    Canting = 20,
    Canted = 21,
    Resawing = 30,
    Resawed = 31,
    Sanding = 40,
    Sanded = 41,
    SawdustBag_InProgress = 50,
    SawdustBag = 51,
    SawdustPlane_InProgress = 60,
    SawdustPlane = 61,
    SawdustDoor_InProgress = 70,
    SawdustDoor = 71,
    SpindleRough_InProgress = 80,
    SpindleRough = 81,
    SpindlePolished_InProgress = 90,
    SpindlePolished = 91,
    SpindlePainted_InProgress = 100,
    SpindlePainted = 101,
    Bundle = 99999,
}
