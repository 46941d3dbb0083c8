using Brackwen.PackageFeature;

namespace Brackwen.StorageFeature;

public sealed class AssetStorage2TransactionSolver_Default : AssetStorage2TransactionSolver
{
    protected override bool DoGetCanPush(IStorage2 storage, IPackage2 package) =>
        base.DoGetCanPush(storage, package) && RuntimeStorage2TransactionSolverDefault.Instance.CanPush(storage, package);
}

/// <summary>Lets in what must not be held up by a full storage.</summary>
public sealed class AssetStorage2TransactionSolver_OverfillAllowed : AssetStorage2TransactionSolver
{
    public AllowTypes allowType;

    public enum AllowTypes
    {
        /// <summary>Everything is let in, however full the storage is.</summary>
        FullyAllow = 0,

        /// <summary>Lets the last package exceed the limit.</summary>
        SoftAllow = 1,
    }

    protected override bool DoGetCanPush(IStorage2 storage, IPackage2 package) =>
        (allowType == AllowTypes.FullyAllow || !storage.IsFull()) && base.DoGetCanPush(storage, package) && !storage.Packages.Contains(package);
}

/// <summary>Sorts by product, and keeps the wood of one kind of tree together.</summary>
public sealed class Storage2PackageSorter_Default : Storage2PackageSorter
{
    /// <summary>Storages are in order but for what has just come, so each package has little way to go.</summary>
    protected override void DoSort(List<IPackage2> packages)
    {
        for (int i = 1; i < packages.Count; i++)
        {
            IPackage2 package = packages[i];
            int place = i;
            for (; place > 0 && PackageSort(packages[place - 1], package) > 0; place--) packages[place] = packages[place - 1];
            packages[place] = package;
        }
    }

    private static int PackageSort(IPackage2 first, IPackage2 second)
    {
        int byPriority = Priority(first).CompareTo(Priority(second));
        return byPriority != 0 ? byPriority : Identity(first).CompareTo(Identity(second));
    }

    private static float Priority(IPackage2 package) => package.PackageVolumeConfig?.NiceSortingPriority ?? 0;

    private static int Identity(IPackage2 package) => package.TreeKind?.InstanceId ?? 0;
}
