using Brackwen.PackageFeature;
using GameFrameworkV1;

namespace Brackwen.StorageFeature;

/// <summary>Lets in what there is room for, and out what is there.</summary>
public sealed class RuntimeStorage2TransactionSolverDefault : IStorage2TransactionSolver
{
    public static readonly RuntimeStorage2TransactionSolverDefault Instance = new();

    private RuntimeStorage2TransactionSolverDefault() { }

    public bool CanPush(IStorage2 storage, IPackage2 package) =>
        storage.FilledVolume + package.VolumeCost <= storage.MaxVolume && storage.FilledCount + 1 <= storage.MaxCount
        && !storage.Packages.Contains(package);

    public bool CanPop(IStorage2 storage, IPackage2 package) => storage.Packages.Contains(package);
}

public abstract class AssetStorage2TransactionSolver : AssetContentSaveless, IStorage2TransactionSolver
{
    /// <summary>What is let in at all.</summary>
    public AssetPackage2Filter? packageFilter;

    public bool CanPush(IStorage2 storage, IPackage2 package) => DoGetCanPush(storage, package);

    public bool CanPop(IStorage2 storage, IPackage2 package) => DoGetCanPop(storage, package);

    protected virtual bool DoGetCanPush(IStorage2 storage, IPackage2 package) => packageFilter == null || packageFilter.IsValid(package);

    protected virtual bool DoGetCanPop(IStorage2 storage, IPackage2 package) => storage.Packages.Contains(package);
}

/// <summary>Keeps the packages of a storage in order.</summary>
public abstract class Storage2PackageSorter : AssetContentSaveless
{
    public void Sort(List<IPackage2> packages) => DoSort(packages);

    protected abstract void DoSort(List<IPackage2> packages);
}
