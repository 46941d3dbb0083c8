using BrackwenTreeSystem;
using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using Varrow;

namespace Brackwen.PackageFeature;

public abstract class APackage2 : RuntimeContent, IPackage2
{
    private const string ProductKey = "viewType", TreeKindKey = "treeKind", TreeSpeciesKey = "treeSpecies", BaseValueKey = "baseValue",
        MultiplierKey = "multiplier";

    protected APackage2(IContentFunctioningContext context, PackageCreationParams creation) : base(context)
    {
        if (context is not GameContentFunctioningContext)
        {
            throw new InvalidOperationException(
                $"Package must be created in a {nameof(GameContentFunctioningContext)}. Currently {context}");
        }
        if (creation.IsSpecifiedCreation) Become(creation.PackageMappingAccessKey, creation.TreeKind);
    }

    public PackageMappingResources? PackageMappingResources { get; private set; }

    public IPackage2TypeConfig? PackageVolumeConfig { get; private set; }

    public IPackage2Visual? PackageVisual => this.GetPackageVisual();

    public string PackageMappingAccessKey { get; private set; } = "";

    public TreeKind? TreeKind { get; private set; }

    public double BaseValue { get; set; } = 1;

    public double Multiplier { get; set; } = 1;

    public double Value => GetValue();

    public float VolumeCost => GetVolumeCost();

    public Vector3 Size => GetSize();

    public void DestroyPackage() => DoDestroyPackage();

    public void ConvertPackageMapping(PackageMapping mapping) =>
        (PackageMappingAccessKey, PackageVolumeConfig) = (mapping.AccessKey, mapping.PackageTypeConfig);

    /// <summary>For a package of another product from the same wood.</summary>
    /// <param name="mappingAccessKey">Names another product; empty for the package's own.</param>
    public PackageCreationParams GetCloneCreationParams(string? mappingAccessKey) =>
        new(string.IsNullOrEmpty(mappingAccessKey) ? PackageMappingAccessKey : mappingAccessKey, TreeKind);

    protected virtual void DoDestroyPackage() => Destroy();

    protected virtual double GetValue() => BaseValue * Multiplier;

    protected virtual float GetVolumeCost() => PackageVolumeConfig?.DefaultVolumeCost ?? 1;

    /// <summary>A product that is gone from the game still takes room.</summary>
    protected virtual Vector3 GetSize() => PackageVolumeConfig?.DefaultSize ?? Vector3.One;

    protected override void DoSave(PersistentData data)
    {
        base.DoSave(data);
        PackageFactory.WriteType(this, data);
        data.Set(ProductKey, PackageMappingAccessKey);
        data.Set(TreeKindKey, TreeKind?.ID);
        data.SetOrOmit(BaseValueKey, BaseValue, 1);
        data.SetOrOmit(MultiplierKey, Multiplier, 1);
    }

    protected override void DoLoad(PersistentData data)
    {
        base.DoLoad(data);
        (string? treeKind, string? species) = (data.Get<string?>(TreeKindKey), data.Get<string?>(TreeSpeciesKey));
        Become(data.Get(ProductKey, ""), FindTree(treeKind, species));
        if (TreeKind == null && !string.IsNullOrEmpty(treeKind) && !string.IsNullOrEmpty(species))
            Log.Error($"Failed to load tree kind for {this}. treeKindID: {treeKind} speciesID: {species}");
        BaseValue = data.Get(BaseValueKey, 1d);
        Multiplier = Math.Max(1, data.Get(MultiplierKey, 1d));
    }

    private void Become(string product, TreeKind? treeKind)
    {
        (PackageMappingAccessKey, TreeKind) = (product, treeKind);
        PackageMappingResources = World?.PackageMappingResources;
        PackageVolumeConfig = PackageMappingResources?.FindMapping(product)?.PackageTypeConfig;
    }

    private TreeKind? FindTree(string? id, string? speciesId) =>
        string.IsNullOrEmpty(id) && string.IsNullOrEmpty(speciesId) ? null : World?.Compositions.TreeSystem.FindStored(id, speciesId);
}

public sealed class Package2(IContentFunctioningContext context, PackageCreationParams creation) : APackage2(context, creation)
{
    /// <summary>Whether both save the same.</summary>
    public bool IsLike(IPackage2 other) => other is Package2 package && PackageMappingAccessKey == package.PackageMappingAccessKey
        && TreeKind == package.TreeKind && BaseValue == package.BaseValue && Multiplier == package.Multiplier;
}

/// <summary>A package that a machine works on.</summary>
public sealed class ProgressPackage2(IContentFunctioningContext context, PackageCreationParams creation) : APackage2(context, creation)
{
    private const string ProgressKey = "progress";

    private float _progress;

    /// <summary>Comes with every step, however small.</summary>
    public CallbackList OnProgressChanged { get; set; } = new();

    /// <summary>The part of the work that is done.</summary>
    public float Progress
    {
        get => _progress;
        set => SetProgress(value);
    }

    public void SetProgress(float progress)
    {
        _progress = progress;
        OnProgressChanged.Invoke();
    }

    protected override void DoSave(PersistentData data)
    {
        base.DoSave(data);
        data.SetOrOmit(ProgressKey, _progress, 0);
    }

    protected override void DoLoad(PersistentData data)
    {
        base.DoLoad(data);
        _progress = data.Get<float>(ProgressKey);
    }
}
